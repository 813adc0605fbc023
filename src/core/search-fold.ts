// Letters that Arabic keyboards and texts use for the Persian ones, and the digits of both scripts.
const LETTERS = new Map([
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

// Combining marks, Arabic vowel and Quranic signs, the tatweel; then invisible characters.
const DROPPED = new RegExp(
  '[\u0300-\u036f\u1ab0-\u1aff\u1dc0-\u1dff\u20d0-\u20ff\ufe20-\ufe2f\u0610-\u061a\u064b-\u065f\u0670' +
    '\u06d6-\u06dc\u06df-\u06e4\u06e7\u06e8\u06ea-\u06ed\u08d3-\u08e1\u08e3-\u08ff\u0640' +
    '\u00ad\u061c\u200d-\u200f\u202a-\u202e\u2060-\u2064\u2066-\u2069\ufeff]',
);

// The zero-width space and the non-joiner (\u200b, \u200c) part words as well.
const SPACE = /[\t-\r \u0085\u00a0\u1680\u2000-\u200c\u2028\u2029\u202f\u205f\u3000]/;

const JOINING =
  /[\u0621-\u063a\u0641-\u064a\u066e\u066f\u0671-\u06d3\u06d5\u06ee\u06ef\u06fa-\u06fc\u06ff\u0750-\u077f]/;

const BLANK = 0x20;

const folds = new Map<number, string>();

/** Letter by letter, so that every folded letter knows where it came from. */
const foldOf = (codePoint: number): string => folds.get(codePoint) ?? learnFold(codePoint);

function learnFold(codePoint: number): string {
  let folded = '';
  for (const part of String.fromCodePoint(codePoint).normalize('NFKD')) {
    for (const letter of part.toLowerCase()) {
      if (DROPPED.test(letter)) continue;
      folded += SPACE.test(letter) ? ' ' : (LETTERS.get(letter) ?? letter);
    }
  }
  folds.set(codePoint, folded);
  return folded;
}

// Nearly all letters are Latin or Persian and fold to one unit: tables find it without a string made.
const QUICK = 0x780;
const quickFolds = new Uint16Array(QUICK);
const NOT_ONE = 0xffff;
const JOINS = 1;
const PARTS = 2;
const quickJoins = new Uint8Array(QUICK);

function quickFold(unit: number): number {
  const folded = foldOf(unit);
  return (quickFolds[unit] = folded.length === 1 ? folded.charCodeAt(0) : NOT_ONE);
}

/** Whether a word of Arabic letters may go on with this one after a gap. */
function joins(unit: number): boolean {
  if (unit >= QUICK) return false;
  quickJoins[unit] ||= JOINING.test(String.fromCharCode(unit)) ? JOINS : PARTS;
  return quickJoins[unit] === JOINS;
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

// Filled anew by each fold; a list of thousands of texts must not make an array for every one.
let units = new Uint16Array(1024);
let length = 0;

function push(unit: number): void {
  if (length === units.length) {
    const longer = new Uint16Array(length * 2);
    longer.set(units);
    units = longer;
  }
  units[length++] = unit;
}

/** With `joined`, the halves of a word that a space or a non-joiner may part in Persian become one. */
function fold(source: string, joined: boolean, map?: number[]): string {
  length = 0;
  let blankAt = -1;

  const add = (unit: number, at: number) => {
    if (unit === BLANK) {
      if (length && blankAt < 0) blankAt = at;
      return;
    }
    if (blankAt >= 0) {
      if (!(joined && joins(unit) && joins(units[length - 1]))) {
        push(BLANK);
        map?.push(blankAt);
      }
      blankAt = -1;
    }
    push(unit);
    map?.push(at);
  };

  for (let at = 0; at < source.length; at++) {
    const unit = source.charCodeAt(at);
    const quick = unit < QUICK ? quickFolds[unit] || quickFold(unit) : NOT_ONE;
    if (quick !== NOT_ONE) {
      add(quick, at);
      continue;
    }
    const codePoint = source.codePointAt(at)!;
    const folded = foldOf(codePoint);
    for (let part = 0; part < folded.length; part++) add(folded.charCodeAt(part), at);
    at += widthOf(codePoint) - 1;
  }
  return textOf(units.subarray(0, length));
}

/** In pieces: engines limit the number of arguments. */
function textOf(codes: Uint16Array): string {
  let text = '';
  for (let at = 0; at < codes.length; at += 4096) {
    text += String.fromCharCode.apply(null, codes.subarray(at, at + 4096) as unknown as number[]);
  }
  return text;
}

export function searchFoldMap(source: string): FoldedText {
  const map: number[] = [];
  return { text: fold(source, false, map), map };
}

export const searchFold = (source = ''): string => fold(source, false);

export function searchKeyMap(source: string): FoldedText {
  const map: number[] = [];
  return { text: fold(source, true, map), map };
}

// A list is searched anew at every keystroke, and its texts stay.
const KEYS_KEPT = 30_000;
const searchKeys = new Map<string, string>();

export function searchKey(source = ''): string {
  const known = searchKeys.get(source);
  if (known !== undefined) return known;
  const key = fold(source, true);
  if (searchKeys.size >= KEYS_KEPT) searchKeys.clear();
  searchKeys.set(source, key);
  return key;
}

export const searchWords = (query = ''): string[] => searchFold(query).split(' ').filter(Boolean);

export const isBlankQuery = (query = ''): boolean => searchFold(query) === '';

const wordsOf = (query: SearchQuery): readonly string[] =>
  typeof query === 'string' ? searchWords(query) : query;

/** Every word must stand in one of the fields. */
export function searchMatches(fields: string | readonly string[], query: SearchQuery): boolean {
  const list = typeof fields === 'string' ? [fields] : fields;
  return wordsOf(query).every((word) => list.some((field) => searchKey(field).includes(word)));
}

export function searchFilter<Item>(
  items: readonly Item[],
  query: SearchQuery,
  fieldsOf: (item: Item) => string | readonly string[],
): Item[] {
  const words = wordsOf(query);
  return words.length ? items.filter((item) => searchMatches(fieldsOf(item), words)) : [...items];
}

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
