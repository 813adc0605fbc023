import { expect, test } from 'vitest';

import { ApiError, NetworkError } from './errors';
import {
  groupNational,
  isMobile,
  maskNational,
  nationalDigits,
  requestOutcome,
  requestPhone,
  verifyOutcome,
} from './phone';

test.each([
  ['0912 345 6789', '9123456789'],
  ['+98 (912) 345-6789', '9123456789'],
  ['00989123456789', '9123456789'],
  ['+9809123456789', '9123456789'],
  ['989123456789', '9123456789'],
  ['۰۹۱۲۳۴۵۶۷۸۹', '9123456789'],
  ['٠٩١٢٣٤٥٦٧٨٩', '9123456789'],
  ['98912', '98912'],
  ['9812345678', '9812345678'],
  ['0912345678999', '9123456789'],
  ['', ''],
])('%j typed is %j', (typed, national) => {
  expect(nationalDigits(typed)).toBe(national);
});

test('forms of a number', () => {
  expect(['9123456789', '8123456789', '912345678'].map(isMobile)).toEqual([true, false, false]);
  expect(['9123456789', '9123', ''].map(groupNational)).toEqual(['912 345 6789', '912 3', '']);
  expect(maskNational('9123456789')).toBe('+98 912 \u2022\u2022\u2022 6789');
  expect(requestPhone('9123456789')).toBe('09123456789');
});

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
