import type { Lang } from './translate';

/** What there is of these parts, with the commas of the language. */
export const listed = (lang: Lang, ...parts: (string | false | null | undefined)[]): string =>
  parts.filter(Boolean).join(lang === 'fa' ? '، ' : ', ');
