import { expect, test } from 'vitest';

import { ApiError, NetworkError } from '@/core/errors';

import { requestOutcome, verifyOutcome } from './code-outcomes';

const failed = (code: string, retryAfterSec?: number) => new ApiError(400, { code, retryAfterSec });

test.each([
  [failed('device_banned'), { to: 'banned' }, { to: 'banned' }],
  [failed('region_unavailable'), { to: 'waitlist' }, { to: 'waitlist' }],
  [failed('rate_limited', 61), { to: 'limited', minutes: 2 }, { to: 'limited', minutes: 2 }],
  [failed('rate_limited', 0), { to: 'limited', minutes: 1 }, { to: 'limited', minutes: 1 }],
  [failed('rate_limited'), { to: 'limited', minutes: 10 }, { to: 'limited', minutes: 10 }],
  [
    failed('phone_locked'),
    { to: 'limited', minutes: 15, locked: true },
    { to: 'limited', minutes: 15, locked: true },
  ],
  [failed('foreign_phone'), { to: 'invalid' }, { to: 'retry' }],
  [failed('otp_cooldown', 0), { to: 'cooldown', seconds: 1 }, { to: 'retry' }],
  [failed('otp_cooldown'), { to: 'cooldown', seconds: 60 }, { to: 'retry' }],
  [failed('otp_unusable'), { to: 'toast' }, { to: 'expired' }],
  [failed('otp_attempts_exhausted'), { to: 'toast' }, { to: 'exhausted' }],
  [new NetworkError('offline'), { to: 'toast' }, { to: 'retry' }],
])('%s while asking for a code, and while verifying it', (error, request, verify) => {
  expect(requestOutcome(error)).toEqual(request);
  expect(verifyOutcome(error)).toEqual(verify);
});
