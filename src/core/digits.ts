import type { Lang } from './prefs';

const PERSIAN_ZERO = 0x06f0;
const LATIN_ZERO = 0x30;

export const faDigits = (value: string | number): string =>
  String(value).replace(/[0-9]/g, (digit) =>
    String.fromCharCode(digit.charCodeAt(0) - LATIN_ZERO + PERSIAN_ZERO),
  );

/** Persian and Arabic-Indic digits; both blocks start at a multiple of 16. */
export const latinDigits = (text: string): string =>
  text.replace(/[\u06f0-\u06f9\u0660-\u0669]/g, (digit) => String(digit.charCodeAt(0) & 0xf));

export const digits = (value: string | number, lang: Lang): string =>
  lang === 'fa' ? faDigits(value) : String(value);
