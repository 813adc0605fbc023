import { latinDigits } from '@/core/digits';

/** The code in what was typed, pasted or filled in from a message. */
export function codeFrom(raw: string, length: number): string {
  return latinDigits(raw)
    .replace(/[^0-9]/g, '')
    .slice(0, length);
}
