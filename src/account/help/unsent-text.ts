/** A reply that didn't get through stands before what was typed since. */
export const putBack = (typed: string, unsent: string): string =>
  typed.trim() ? `${unsent}\n${typed}` : unsent;

/** What is left in the field once that reply is sent again from elsewhere. */
export function takeOut(typed: string, unsent: string): string {
  if (typed.trim() === unsent) return '';
  return typed.startsWith(`${unsent}\n`) ? typed.slice(unsent.length + 1) : typed;
}
