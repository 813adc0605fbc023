import { latinDigits } from '@/core/digits';
import { ApiError } from '@/core/errors';
import type { AppliedReferral, ReferralState } from '@/core/wire/registration';

/** Codes never use these. */
export const LOOKALIKES = 'I,\u00a0L,\u00a0O,\u00a00,\u00a01';
export const EXAMPLE_CODE = 'ABC482';

const LONGEST = 7;

/**
 * A code as people write it: with blanks or a hyphen, in small letters, with the digits of any keyboard. Of a whole
 * message, as the app shares it, the one code in it.
 */
export function normalizeCode(text: string): string {
  const plain = latinDigits(text).toUpperCase();
  const codes = plain.match(/\b[A-Z]{3}[0-9]{3}\b/g);
  return codes?.length === 1 ? codes[0] : plain.replace(/[^A-Z0-9]/g, '').slice(0, LONGEST);
}

/** The usual code reads as letters, a gap and digits. */
export function codeTiles(code: string): { char: string; gapBefore: boolean }[] {
  const usual = /^[A-Z]{3}[0-9]{3}$/.test(code);
  return [...code].map((char, index) => ({ char, gapBefore: usual && index === 3 }));
}

export type CodeState = 'ready' | 'unavailable' | 'error' | 'loading';

/** What there is to show of the member's own code. */
export function codeState({ data, error }: { data?: unknown; error: unknown }): CodeState {
  if (data) return 'ready';
  const refused =
    error instanceof ApiError && (error.code === 'REFERRAL_UNAVAILABLE' || error.status === 403);
  if (refused) return 'unavailable';
  return error ? 'error' : 'loading';
}

export type ApplyState =
  | { kind: 'empty' }
  | { kind: 'already'; code: string; rewarded: boolean }
  | {
      kind:
        | 'validating'
        | 'success'
        | 'pending'
        | 'incomplete'
        | 'unavailable'
        | 'invalid'
        | 'self'
        | 'mutual'
        | 'rejected'
        | 'closed';
      code: string;
    };

/** What the service holds; a state that this build doesn't know reads as none. */
export function initialApply(applied: AppliedReferral | null, registrationComplete: boolean): ApplyState {
  switch (applied?.state) {
    case 'PENDING_VALIDATION':
      return { kind: 'pending', code: applied.code };
    case 'REWARDED':
      return { kind: 'already', code: applied.code, rewarded: true };
    case 'ATTRIBUTED':
      return attributed(applied.code, registrationComplete);
    case 'REJECTED':
      return { kind: 'rejected', code: applied.code };
    default:
      return { kind: 'empty' };
  }
}

const attributed = (code: string, registrationComplete: boolean): ApplyState =>
  registrationComplete ? { kind: 'already', code, rewarded: false } : { kind: 'incomplete', code };

/** What a code has become that was applied just now. */
export function afterApply(
  code: string,
  state: ReferralState,
  registrationComplete?: boolean | null,
): ApplyState {
  switch (state) {
    case 'REWARDED':
      return { kind: 'success', code };
    case 'PENDING_VALIDATION':
      return { kind: 'pending', code };
    case 'REJECTED':
      return { kind: 'invalid', code };
    default:
      return attributed(code, registrationComplete !== false);
  }
}

const REFUSALS = {
  INVALID_CODE: 'invalid',
  CODE_NOT_FOUND: 'invalid',
  SELF_REFERRAL: 'self',
  REFERRAL_WINDOW_CLOSED: 'closed',
  MUTUAL_REFERRAL: 'mutual',
  SERVICE_UNAVAILABLE: 'unavailable',
} as const;

/** Why the service refused a code; null for a failure that says nothing about it. */
export function applyRefusal(code: string, error: unknown): ApplyState | null {
  if (!(error instanceof ApiError)) return null;
  if (error.code === 'ALREADY_APPLIED') return { kind: 'already', code, rewarded: false };
  const kind = REFUSALS[error.code as keyof typeof REFUSALS] ?? (error.status === 503 && 'unavailable');
  return kind ? { kind, code } : null;
}
