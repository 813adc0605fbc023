export type Dir = 'rtl' | 'ltr';

const LRM = '\u200e';
const RLM = '\u200f';
const LRI = '\u2066';
const FSI = '\u2068';
const PDI = '\u2069';

// Hebrew and Arabic letters, without their digits, signs and combining marks.
const STRONG_RTL =
  '\u0590\u05be\u05c0\u05c3\u05c6\u05c8-\u05ff\u0606-\u060b\u060d-\u060f\u061b-\u064a\u066d-\u066f' +
  '\u0671-\u06d5\u06e5\u06e6\u06e9\u06ee\u06ef\u06fa-\u08d2\ufb1d-\ufdff\ufe70-\ufefc\u200f';
const STRONG_LTR = 'A-Za-z\u00c0-\u00d6\u00d8-\u00f6\u00f8-\u024f\u0370-\u04ff\u200e';
const STRONG = new RegExp(`[${STRONG_RTL}]|([${STRONG_LTR}])`);

/** The direction of the first letter that has one. */
export function firstStrong(text: string): Dir | null {
  const found = STRONG.exec(text);
  if (!found) return null;
  return found[1] ? 'ltr' : 'rtl';
}

export const dirMark = (dir: Dir): string => (dir === 'rtl' ? RLM : LRM);

/** Makes a renderer that goes by the first strong letter lay the paragraph out in `dir`. */
export function pinDirection(text: string, dir: Dir): string {
  const [lead] = text.split(/[\u2066-\u2068]/, 1);
  // Such a renderer passes over isolated letters: a text that begins with them needs the mark in any case.
  const own = firstStrong(lead) ?? (lead === text ? 'ltr' : null);
  return own === dir ? text : dirMark(dir) + text;
}

export const ltr = (text: string): string => LRI + text + PDI;
export const auto = (text: string): string => FSI + text + PDI;

export const isIsolated = (text: string): boolean => /^[\u2066-\u2068]/.test(text);

const NUMBER = '[0-9۰-۹]+(?:[.,٫٬][0-9۰-۹]+)*';
// At the start of a word only: between two numbers a dash is no sign.
const SIGNED = new RegExp(`(^|[\\s(«])([+\\-−±](?:${NUMBER}|[${LRI}${FSI}]${NUMBER}${PDI}))`, 'g');

/** Keeps a plus or minus at the left of its number; a right-to-left line would put it on the other side. */
export const keepSigns = (text: string): string => text.replace(SIGNED, `$1${LRI}$2${PDI}`);

/** For a text that the member goes on to edit or send: half a pair of marks would upset the rest. */
export const withoutIsolates = (text: string): string => text.replace(/[\u2066-\u2069]/g, '');
