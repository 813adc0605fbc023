import { ApiError } from '@/core/errors';

/** What stops both the code request and its verification. */
type StopOutcome = { to: 'banned' } | { to: 'waitlist' } | { to: 'limited'; minutes: number; locked?: true };

type RequestOutcome = StopOutcome | { to: 'invalid' } | { to: 'cooldown'; seconds: number } | { to: 'toast' };

type VerifyOutcome = StopOutcome | { to: 'expired' } | { to: 'exhausted' } | { to: 'retry' };

const minutesFrom = (seconds = 600): number => Math.max(1, Math.ceil(seconds / 60));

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
