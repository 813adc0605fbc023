import { editNational, groupNational, isForeign } from '@/core/phone';

const PREFIX = '+98 ';

/** The field shows an Iranian number after its country code, a foreign one with its own. */
export const showPhone = (national: string): string =>
  isForeign(national) ? national : PREFIX + groupNational(national);

const behindPrefix = (text: string) => (text.startsWith(PREFIX) ? text.slice(PREFIX.length) : text);

/** What the field shows after an edit. */
export function editPhone(typed: string, before: string): string {
  // A tap beside the short text sets the caret in front of it.
  const text = typed.endsWith(before) ? before + typed.slice(0, typed.length - before.length) : typed;
  return showPhone(editNational(behindPrefix(text), behindPrefix(before)));
}
