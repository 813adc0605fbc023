import { afterAll, beforeEach, expect, test } from 'vitest';

import { gate, startTestService, type Reply } from '@/core/test-service';

const service = await startTestService();
afterAll(() => service.stop());

const { applyReferral, checkReferral, normaliseReferral, referralPending, referralShaped } =
  await import('./referral');
const { changeDraft, clearDraft, useRegistrationDraft } = await import('./draft');

const refusal = (status: number, code: string): Reply => ({ status, body: { code } });

beforeEach(() => {
  clearDraft();
  changeDraft({ referralCode: 'ABC123', referralCheck: 'valid' });
  service.arrivals.length = 0;
});

test('a code is taken as people write it', () => {
  expect(normaliseReferral('abc-12۳')).toBe('ABC123');
  expect(normaliseReferral('ABCDEFGHI')).toBe('ABCDEFG');
  expect(['ABCD', 'ABCDE', 'ABCDEFG'].map(referralShaped)).toEqual([false, true, true]);
});

test.each<[Reply, string]>([
  [{ status: 200, body: { valid: true } }, 'valid'],
  [{ status: 200, body: { valid: false, reason: 'CODE_NOT_FOUND' } }, 'invalid'],
  [{ status: 200, body: { valid: false, reason: 'SERVICE_UNAVAILABLE' } }, 'unavailable'],
  [refusal(422, 'code_not_found'), 'invalid'],
  [refusal(422, 'something_else'), 'unavailable'],
  [refusal(404, 'CODE_NOT_FOUND'), 'unavailable'],
  [refusal(429, 'INVALID_CODE'), 'unavailable'],
  [{ status: 503 }, 'unavailable'],
])('the answer %j makes the code %s', async (reply, check) => {
  service.answer(() => reply);
  expect(await checkReferral('ABC123')).toBe(check);
});

const applied = (code: string): Reply => ({
  status: 200,
  body: { applied: { code, state: 'ATTRIBUTED' } },
});

test.each<[string, Reply, Reply, object]>([
  [
    'accepted',
    { status: 200, body: { state: 'ATTRIBUTED' } },
    { status: 500 },
    { referralState: 'ATTRIBUTED' },
  ],
  [
    'applied by a lost attempt',
    refusal(409, 'ALREADY_APPLIED'),
    applied('ABC123'),
    { referralState: 'ATTRIBUTED' },
  ],
  [
    'late, after another one',
    refusal(409, 'ALREADY_APPLIED'),
    applied('XYZ789'),
    { referralState: 'REJECTED', referralCheck: 'invalid' },
  ],
  [
    'refused',
    refusal(422, 'MUTUAL_REFERRAL'),
    { status: 500 },
    { referralState: 'REJECTED', referralCheck: 'invalid' },
  ],
  ['out of reach', { status: 503 }, { status: 500 }, { referralState: null, referralCheck: 'unavailable' }],
])('a code that is %s', async (_, apply, mine, result) => {
  service.answer(({ path }) => (path === '/referrals/apply' ? apply : mine));
  await applyReferral();
  expect(useRegistrationDraft.getState()).toMatchObject({ referralCheck: 'valid', ...result });
});

test('a code that has brought its reward is not applied again, a rejected one is', async () => {
  service.answer(() => ({ status: 200, body: { state: 'PENDING_VALIDATION' } }));
  changeDraft({ referralState: 'REWARDED' });
  await applyReferral();
  expect(service.arrivals).toEqual([]);
  changeDraft({ referralState: 'REJECTED' });
  await applyReferral();
  expect(useRegistrationDraft.getState().referralState).toBe('PENDING_VALIDATION');
});

test('an answer after the registration was left behind changes nothing', async () => {
  const late = gate<Reply>();
  service.answer(() => late.passed);
  const applying = applyReferral();
  clearDraft();
  late.open({ status: 200, body: { state: 'ATTRIBUTED' } });
  await applying;
  expect(useRegistrationDraft.getState()).toMatchObject({ referralCode: '', referralState: null });
});

test('a code counts as pending while nothing is decided', () => {
  expect(referralPending(null, 'unavailable')).toBe(true);
  expect(referralPending('PENDING_VALIDATION', 'valid')).toBe(true);
  expect(referralPending(null, 'valid')).toBe(false);
  expect(referralPending('REJECTED', 'unavailable')).toBe(false);
});
