// Letters that Arabic keyboards and texts use for the Persian ones, and the digits of both scripts.
const SEARCH_LETTER_MAP = new Map([
  ...eachTo('\u064a\u0649\u0626', '\u06cc'),
  ...eachTo('\u0643', '\u06a9'),
  ...eachTo('\u0629\u06c0\u06d5\u06be\u06c1', '\u0647'),
  ...eachTo('\u0622\u0623\u0625\u0671', '\u0627'),
  ...eachTo('\u0624', '\u0648'),
  ...[...'0123456789'].flatMap((digit, value) =>
    eachTo(String.fromCharCode(0x06f0 + value, 0x0660 + value), digit),
  ),
]);

function eachTo(variants: string, letter: string): [string, string][] {
  return [...variants].map((variant) => [variant, letter]);
}

// Combining marks, Arabic vowel and Quranic signs, the tatweel.
const SEARCH_DROP_MARKS =
  '\u0300-\u036f\u1ab0-\u1aff\u1dc0-\u1dff\u20d0-\u20ff\ufe20-\ufe2f\u0610-\u061a\u064b-\u065f\u0670' +
  '\u06d6-\u06dc\u06df-\u06e4\u06e7\u06e8\u06ea-\u06ed\u08d3-\u08e1\u08e3-\u08ff\u0640';
const SEARCH_DROP_INVISIBLE = '\u00ad\u061c\u200d-\u200f\u202a-\u202e\u2060-\u2064\u2066-\u2069\ufeff';
const DROPPED = new RegExp(`[${SEARCH_DROP_MARKS}${SEARCH_DROP_INVISIBLE}]`);

// The zero-width space and the non-joiner (\u200b, \u200c) part words as well.
const SEARCH_SPACES = /[\t-\r \u0085\u00a0\u1680\u2000-\u200c\u2028\u2029\u202f\u205f\u3000]/;

const SEARCH_JOINING_LETTERS =
  /[\u0621-\u063a\u0641-\u064a\u066e\u066f\u0671-\u06d3\u06d5\u06ee\u06ef\u06fa-\u06fc\u06ff\u0750-\u077f]/;

const folds = new Map<number, string>();

/** Letter by letter, so that every folded letter knows where it came from. */
const foldOf = (codePoint: number): string => folds.get(codePoint) ?? learnFold(codePoint);

function learnFold(codePoint: number): string {
  let folded = '';
  for (const part of String.fromCodePoint(codePoint).normalize('NFKD')) {
    for (const letter of part.toLowerCase()) {
      if (DROPPED.test(letter)) continue;
      folded += SEARCH_SPACES.test(letter) ? ' ' : (SEARCH_LETTER_MAP.get(letter) ?? letter);
    }
  }
  folds.set(codePoint, folded);
  return folded;
}

const widthOf = (codePoint: number): number => (codePoint > 0xffff ? 2 : 1);

/** A text made comparable; `map` gives the place in the source for each of its characters. */
export interface FoldedText {
  text: string;
  map: number[];
}

/** From the first place up to, not including, the second. */
export type SearchRange = [start: number, end: number];

export interface SearchSegment {
  text: string;
  marked: boolean;
}

/** What the member typed, or its folded words. */
export type SearchQuery = string | readonly string[];

/** With `joined`, the halves of a word that a space or a non-joiner may part in Persian become one. */
function fold(source: string, joined: boolean): FoldedText {
  let text = '';
  const map: number[] = [];
  let blankAt = -1;

  for (let at = 0; at < source.length;) {
    const codePoint = source.codePointAt(at)!;
    const folded = foldOf(codePoint);
    for (let part = 0; part < folded.length; part++) {
      const letter = folded[part];
      if (letter === ' ') {
        if (text && blankAt < 0) blankAt = at;
        continue;
      }
      if (blankAt >= 0 && !(joined && joins(text[text.length - 1], letter))) {
        text += ' ';
        map.push(blankAt);
      }
      blankAt = -1;
      text += letter;
      map.push(at);
    }
    at += widthOf(codePoint);
  }
  return { text, map };
}

const joins = (before: string, after: string): boolean =>
  SEARCH_JOINING_LETTERS.test(before) && SEARCH_JOINING_LETTERS.test(after);

export const searchFoldMap = (source: string): FoldedText => fold(source, false);
export const searchFold = (source = ''): string => fold(source, false).text;
const searchKeyMap = (source: string): FoldedText => fold(source, true);
export const searchKey = (source = ''): string => fold(source, true).text;

export const searchWords = (query = ''): string[] => searchFold(query).split(' ').filter(Boolean);

export const isBlankQuery = (query = ''): boolean => searchFold(query) === '';

const wordsOf = (query: SearchQuery): readonly string[] =>
  typeof query === 'string' ? searchWords(query) : query;

/** Latin and Arabic letters, punctuation: nearly every text has nothing else but emoji. */
const COMMON = [
  [0, 0x17f],
  [0x600, 0x6ff],
  [0x2000, 0x206f],
] as const;
const EMOJI = '\\u2600-\\u27bf\\ufe0f\\ud83c-\\ud83e\\udc00-\\udfff';
const ENCLOSED_LETTERS = '\\ud83c[\\udd00-\\ude5f]';

const escaped = (unit: number): string => `\\u${unit.toString(16).padStart(4, '0')}`;

/** Every way to write a folded letter, and what a text of common letters doesn't have. */
function learnSpellings() {
  const spellings = new Map<string, string>();
  for (const [first, last] of COMMON) {
    for (let unit = first; unit <= last; unit++) {
      const folded = foldOf(unit);
      if (folded.length < 2) spellings.set(folded, (spellings.get(folded) ?? '') + escaped(unit));
    }
  }
  const rare = new RegExp(`[^${[...spellings.values()].join('')}${EMOJI}]|${ENCLOSED_LETTERS}`);
  return { spellings, rare };
}

let learnt: ReturnType<typeof learnSpellings> | undefined;

/**
 * Whether the key of a text has the word. To fold thousands of texts at a keystroke takes too long:
 * a pattern of the word with all its spellings runs over them as they are.
 */
function finder(word: string): (text: string) => boolean {
  const { spellings, rare } = (learnt ??= learnSpellings());
  let pattern = '';
  for (let at = 0; at < word.length; at++) {
    const between = joins(word[at - 1] ?? '', word[at]) ? spellings.get(' ') : '';
    if (at) pattern += `[${spellings.get('')}${between}]*`;
    pattern += `[${spellings.get(word[at]) ?? escaped(word.charCodeAt(at))}]`;
  }
  const spelt = new RegExp(pattern);
  return (text) => spelt.test(text) || (rare.test(text) && searchKey(text).includes(word));
}

type Fields = string | readonly string[];

function matcher(query: SearchQuery): (fields: Fields) => boolean {
  const finders = wordsOf(query).map(finder);
  return (fields) => finders.every((find) => (typeof fields === 'string' ? find(fields) : fields.some(find)));
}

/** Every word must stand in one of the fields. Many items are faster searched with `searchFilter`. */
export const searchMatches = (fields: Fields, query: SearchQuery): boolean => matcher(query)(fields);

export const searchFilter = <Item>(
  items: readonly Item[],
  query: SearchQuery,
  fieldsOf: (item: Item) => Fields,
): Item[] => {
  const matches = matcher(query);
  return items.filter((item) => matches(fieldsOf(item)));
};

export function searchRanges(source: string, query: SearchQuery): SearchRange[] {
  const words = wordsOf(query).filter(Boolean);
  if (!words.length || !source) return [];

  const key = searchKeyMap(source);
  const found: SearchRange[] = [];
  for (const word of words) {
    let at = key.text.indexOf(word);
    while (at >= 0) {
      const next = at + word.length;
      found.push([key.map[at], endOfLetter(source, key.map[next - 1])]);
      at = key.text.indexOf(word, next);
    }
  }
  found.sort((a, b) => a[0] - b[0] || a[1] - b[1]);

  const merged: SearchRange[] = [];
  for (const [start, end] of found) {
    const last = merged.at(-1);
    if (last && (start <= last[1] || isBlankQuery(source.slice(last[1], start)))) {
      last[1] = Math.max(last[1], end);
    } else {
      merged.push([start, end]);
    }
  }
  return merged;
}

/** A letter's vowel signs and other marks stay with it. */
function endOfLetter(source: string, at: number): number {
  let end = at + widthOf(source.codePointAt(at)!);
  while (end < source.length && foldOf(source.codePointAt(end)!) === '') {
    end += widthOf(source.codePointAt(end)!);
  }
  return end;
}

export function searchSplit(
  source: string,
  query: SearchQuery | { ranges: readonly (readonly [number, number])[] },
): SearchSegment[] {
  const ranges = typeof query === 'object' && 'ranges' in query ? query.ranges : searchRanges(source, query);
  const segments: SearchSegment[] = [];
  const add = (start: number, end: number | undefined, marked: boolean) => {
    const text = source.slice(start, end);
    if (text) segments.push({ text, marked });
  };

  let position = 0;
  for (const [start, end] of ranges) {
    if (start > position) add(position, start, false);
    add(start, end, true);
    position = Math.max(position, end);
  }
  add(position, undefined, false);
  return segments;
}
