/** A path with ids from outside in it: each stays one segment, and `http` refuses one that is no name. */
export const path = (parts: TemplateStringsArray, ...ids: (string | number)[]): string =>
  ids.reduce<string>((text, id, i) => text + encodeURIComponent(id) + parts[i + 1], parts[0]);

/** With "", "." or ".." for a segment a request arrives somewhere else, and no encoding helps against that. */
export const leadsElsewhere = (asked: string): boolean => /\/\.{0,2}(\/|$)/.test(asked.split('?', 1)[0]);
