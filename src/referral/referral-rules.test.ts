import { expect, test } from 'vitest';

import { ApiError, NetworkError } from '@/core/errors';
import type { AppliedReferral, ReferralState } from '@/core/wire/registration';
import { translate } from '@/i18n/translate';

import {
  afterApply,
  applyRefusal,
  codeState,
  codeTiles,
  initialApply,
  normalizeCode,
} from './referral-rules';

const refusal = (status: number, code?: string) => new ApiError(status, { code });

test('a code is taken as people write it', () => {
  expect(['ab c-۴۸٢', 'ﷺabc482', 'abcdefghi'].map(normalizeCode)).toEqual(['ABC482', 'ABC482', 'ABCDEFG']);
});

test('a code is found in the message that the app shares, and in no other text', () => {
  for (const lang of ['fa', 'en'] as const) {
    expect(normalizeCode(translate(lang, 'j11b.ref.shareText', { code: 'ABC482' }))).toBe('ABC482');
  }
  expect(['ABC482 or XYZ999', 'ABC4822'].map(normalizeCode)).toEqual(['ABC482O', 'ABC4822']);
});

test.each([
  ['ABC482', [3]],
  ['AB4822', []],
  ['ABC4822', []],
])('%s has its gap before %j', (code, gaps) => {
  const tiles = codeTiles(code);
  expect(tiles.map(({ char }) => char).join('')).toBe(code);
  expect(tiles.flatMap(({ gapBefore }, index) => (gapBefore ? [index] : []))).toEqual(gaps);
});

test.each([
  ['a code and a failed refresh', { data: {}, error: refusal(403) }, 'ready'],
  ['referrals that are off', { error: refusal(409, 'REFERRAL_UNAVAILABLE') }, 'unavailable'],
  ['a refusal', { error: refusal(403) }, 'unavailable'],
  ['a failure', { error: refusal(500) }, 'error'],
  ['no answer yet', { error: null }, 'loading'],
])('%s', (_, query, state) => {
  expect(codeState(query)).toBe(state);
});

test.each<[ReferralState, boolean, object, object]>([
  ['REWARDED', true, { kind: 'already', rewarded: true }, { kind: 'success' }],
  ['PENDING_VALIDATION', true, { kind: 'pending' }, { kind: 'pending' }],
  ['ATTRIBUTED', true, { kind: 'already', rewarded: false }, { kind: 'already', rewarded: false }],
  ['ATTRIBUTED', false, { kind: 'incomplete' }, { kind: 'incomplete' }],
  ['REJECTED', true, { kind: 'rejected' }, { kind: 'invalid' }],
])('%s (signed up: %s) reads as %j, just applied as %j', (state, complete, held, fresh) => {
  const applied: AppliedReferral = { code: 'ABC482', state };
  expect(initialApply(applied, complete)).toEqual({ code: 'ABC482', ...held });
  expect(afterApply('ABC482', applied.state, complete)).toEqual({ code: 'ABC482', ...fresh });
});

test('only a clear no means that sign-up is unfinished', () => {
  expect(afterApply('ABC482', 'ATTRIBUTED', null).kind).toBe('already');
});

test('a state of a newer service locks nobody out', () => {
  expect(initialApply({ code: 'ABC482', state: 'LATER' as ReferralState }, true)).toEqual({ kind: 'empty' });
});

test.each([
  [refusal(422, 'INVALID_CODE'), 'invalid'],
  [refusal(422, 'CODE_NOT_FOUND'), 'invalid'],
  [refusal(422, 'SELF_REFERRAL'), 'self'],
  [refusal(409, 'ALREADY_APPLIED'), 'already'],
  [refusal(422, 'REFERRAL_WINDOW_CLOSED'), 'closed'],
  [refusal(422, 'MUTUAL_REFERRAL'), 'mutual'],
  [refusal(500, 'SERVICE_UNAVAILABLE'), 'unavailable'],
  [refusal(503, 'maintenance'), 'unavailable'],
  [refusal(429, 'rate_limited'), undefined],
  [new NetworkError('timeout'), undefined],
])('%s means %s', (error, kind) => {
  expect(applyRefusal('ABC482', error)?.kind).toBe(kind);
});
