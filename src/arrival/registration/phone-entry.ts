import { latinDigits } from '@/core/digits';
import { groupNational, isMobile, nationalDigits, requestPhone } from '@/core/phone';

/** What the phone field holds: an Iranian number without its code, or a foreign one with it. */
export type ParsedPhone = { kind: 'iran'; national: string } | { kind: 'intl'; digits: string };

const PREFIX = '+98 ';

export function readPhone(text: string): ParsedPhone {
  const typed = latinDigits(text).replace(/[^0-9+]/g, '');
  const last = typed.slice(Math.max(0, typed.lastIndexOf('+')));
  const abroad = /^(?:\+|00)(.+)/.exec(last)?.[1];
  if (!abroad || abroad.startsWith('98')) return { kind: 'iran', national: nationalDigits(last) };
  return { kind: 'intl', digits: abroad.slice(0, 15) };
}

export function showPhone(phone: ParsedPhone): string {
  return phone.kind === 'intl' ? `+${phone.digits}` : PREFIX + groupNational(phone.national);
}

export const phoneComplete = (phone: ParsedPhone): boolean =>
  phone.kind === 'intl' ? phone.digits.length >= 8 : isMobile(phone.national);

/** The form the service takes. */
export const phoneForRequest = (phone: ParsedPhone): string =>
  phone.kind === 'intl' ? `+${phone.digits}` : requestPhone(phone.national);

/**
 * What the field shows after an edit. Typing and pasting both land behind the text it showed before: a whole
 * number added there replaces that text, whatever prefix either has.
 */
export function editPhone(typed: string, before: string): string {
  // A tap beside the short text sets the caret in front of it.
  const text = typed.endsWith(before) ? before + typed.slice(0, typed.length - before.length) : typed;
  const added = text.startsWith(before) ? readPhone(text.slice(before.length)) : null;
  const alone = added && (before === PREFIX || phoneComplete(added));
  return showPhone(alone ? added : readPhone(text));
}
