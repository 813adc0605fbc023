import { latinDigits } from './digits';

const NATIONAL_LENGTH = 10;
const LONGEST = 15;

/**
 * The one reading of a typed number: its digits without Iran's code and the leading zero, as "9123456789". A foreign
 * one keeps its "+" and its code. Nothing is cut to fit: what was left would be a stranger's number.
 */
export function nationalDigits(typed: string): string {
  const signs = latinDigits(typed).replace(/[^0-9+]/g, '');
  const last = signs.slice(Math.max(0, signs.lastIndexOf('+')));
  const withCode = /^(?:\+|00)(.*)/.exec(last)?.[1];
  if (withCode !== undefined && !withCode.startsWith('98')) return `+${withCode.slice(0, LONGEST)}`;
  const digits = (withCode?.slice(2) ?? last).replace(/^0+/, '');
  // A number may itself begin with 98: only a digit too many shows that it was the code.
  return (digits.length > NATIONAL_LENGTH ? digits.replace(/^980?/, '') : digits).slice(0, LONGEST);
}

export const isMobile = (national: string): boolean => /^9[0-9]{9}$/.test(national);

export const isForeign = (national: string): boolean => national.startsWith('+');

/** Why no code can go to this number. */
export function phoneFault(national: string): 'errors.foreign_phone' | 'errors.invalid_phone' | null {
  if (isForeign(national)) return 'errors.foreign_phone';
  return isMobile(national) ? null : 'errors.invalid_phone';
}

/**
 * The number after an edit of a field that showed `before`. Pasted text lands after what was there: a whole number
 * added that way takes its place, or the two would run into a stranger's.
 */
export function editNational(text: string, before: string): string {
  const added = text.startsWith(before) ? nationalDigits(text.slice(before.length)) : '';
  return isMobile(added) || isForeign(added) ? added : nationalDigits(text);
}

export const groupNational = (national: string): string =>
  isForeign(national)
    ? national
    : [national.slice(0, 3), national.slice(3, 6), national.slice(6)].filter(Boolean).join(' ');

/** The form the service takes. */
export const requestPhone = (national: string): string => `0${national}`;

export const maskNational = (national: string): string =>
  `+98 ${national.slice(0, 3)} ••• ${national.slice(-4)}`;
