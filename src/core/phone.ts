import { latinDigits } from './digits';
import { ApiError } from './errors';

/** Ten digits without country code and leading zero, as "9123456789"; fewer while typing. */
export const nationalDigits = (typed: string): string =>
  latinDigits(typed)
    .replace(/[^0-9+]/g, '')
    .replace(/^(\+98|0098|98(?=.{9}))/, '')
    .replace(/\+/g, '')
    .replace(/^0/, '')
    .slice(0, 10);

export const isMobile = (national: string): boolean => /^9[0-9]{9}$/.test(national);

export const groupNational = (national: string): string =>
  [national.slice(0, 3), national.slice(3, 6), national.slice(6)].filter(Boolean).join(' ');

/** The form the service takes. */
export const requestPhone = (national: string): string => `0${national}`;

export const maskNational = (national: string): string =>
  `+98 ${national.slice(0, 3)} ••• ${national.slice(-4)}`;

/** What stops both the code request and its verification. */
export type StopOutcome =
  { to: 'banned' } | { to: 'waitlist' } | { to: 'limited'; minutes: number; locked?: true };

export type RequestOutcome =
  StopOutcome | { to: 'invalid' } | { to: 'cooldown'; seconds: number } | { to: 'toast' };

export type VerifyOutcome = StopOutcome | { to: 'expired' } | { to: 'exhausted' } | { to: 'retry' };

export const minutesFrom = (seconds = 600): number => Math.max(1, Math.ceil(seconds / 60));

export function gateFor(error: unknown): StopOutcome | null {
  if (!(error instanceof ApiError)) return null;
  switch (error.code) {
    case 'device_banned':
      return { to: 'banned' };
    case 'region_unavailable':
      return { to: 'waitlist' };
    case 'rate_limited':
      return { to: 'limited', minutes: minutesFrom(error.retryAfterSec) };
    case 'phone_locked':
      return { to: 'limited', minutes: minutesFrom(error.retryAfterSec ?? 900), locked: true };
    default:
      return null;
  }
}

export function requestOutcome(error: unknown): RequestOutcome {
  const stop = gateFor(error);
  if (stop) return stop;
  if (!(error instanceof ApiError)) return { to: 'toast' };
  switch (error.code) {
    case 'invalid_phone':
    case 'foreign_phone':
    case 'invalid_request':
      return { to: 'invalid' };
    case 'otp_cooldown':
      return { to: 'cooldown', seconds: Math.max(1, error.retryAfterSec ?? 60) };
    default:
      return { to: 'toast' };
  }
}

export function verifyOutcome(error: unknown): VerifyOutcome {
  const stop = gateFor(error);
  if (stop) return stop;
  const code = error instanceof ApiError ? error.code : null;
  if (code === 'otp_unusable') return { to: 'expired' };
  if (code === 'otp_attempts_exhausted') return { to: 'exhausted' };
  return { to: 'retry' };
}
