import { afterAll, beforeEach, expect, test, vi } from 'vitest';

import { gate, startTestService, type Reply } from '@/core/test-service';

const service = await startTestService();
afterAll(() => service.stop());

const { endUsedSession, requestAgain, requestCode, resumeCode, typeCode, useOtpSession } =
  await import('./otp-session');
const { completeSignIn } = await import('@/core/auth');
const { useSession } = await import('@/core/session');

const MINE = '9123456789';
const OTHER = '9351112233';
const tokens = { accessToken: 'a', refreshToken: 'r', expiresInSec: 60 };

const session = () => useOtpSession.getState().session;
const refusal = (status: number, code: string, retryAfterSec?: number): Reply => ({
  status,
  body: { code, retryAfterSec },
});

let sent = 0;
const newCode = (): Reply => ({ status: 200, body: { challengeId: `c${++sent}`, resendInSec: 60 } });

/** What the service says to a code; requests for one always work. */
const verdict = (reply: Reply | Promise<Reply>) =>
  service.answer(({ path }) => (path === '/auth/otp/verify' ? reply : newCode()));

const onTrial = () => vi.waitFor(() => expect(service.to('/auth/otp/verify')).toHaveLength(1));

beforeEach(async () => {
  useOtpSession.setState({ session: null });
  service.arrivals.length = 0;
  verdict({ status: 200, body: { ok: true, ...tokens } });
  await requestCode(MINE, 'signin');
});

test('the last digit has the code verified for the number it was sent to', async () => {
  expect(await typeCode('12345')).toBeNull();
  expect(await typeCode('123456')).toEqual({
    tokens: expect.objectContaining(tokens),
    national: MINE,
    flow: 'signin',
  });
  expect(service.to('/auth/otp/verify').map(({ body }) => body)).toEqual([
    expect.objectContaining({ challengeId: session()?.challengeId, code: '123456' }),
  ]);
});

test.each<[string, Reply, object]>([
  ['wrong', { status: 200, body: { ok: false } }, { phase: 'wrong', refused: '123456', code: '' }],
  ['expired', refusal(410, 'otp_unusable'), { phase: 'expired', refused: '123456' }],
  ['out of tries', refusal(410, 'otp_attempts_exhausted'), { phase: 'exhausted' }],
  ['without a verdict', { status: 502 }, { phase: 'fault', refused: '123456' }],
])('a code that is %s stays in sight until the next digit', async (_, reply, entry) => {
  verdict(reply);
  expect(await typeCode('123456')).toBeNull();
  expect(session()).toMatchObject(entry);
  await typeCode('7');
  expect(session()).toMatchObject({ phase: 'typing', code: '7', refused: '' });
});

test('what ends the road is left to the screen, and the code can be typed again', async () => {
  verdict(refusal(451, 'region_unavailable'));
  await expect(typeCode('123456')).rejects.toMatchObject({ code: 'region_unavailable' });
  expect(session()).toMatchObject({ phase: 'typing', code: '' });
});

test('a code on trial can be neither changed nor sent twice', async () => {
  const { open, passed } = gate<Reply>();
  verdict(passed);
  const trial = typeCode('123456');
  await onTrial();
  await typeCode('1');
  await requestAgain('sms');
  expect(session()).toMatchObject({ phase: 'verifying', code: '123456', challengeId: `c${sent}` });
  open({ status: 200, body: { ok: true, ...tokens } });
  expect(await trial).toMatchObject({ national: MINE });
  expect(service.to('/auth/otp/verify')).toHaveLength(1);
});

test.each([
  ['right', true],
  ['wrong', false],
])('an answer that comes after the number was changed says nothing about the new one (%s)', async (_, ok) => {
  const { open, passed } = gate<Reply>();
  verdict(passed);
  const trial = typeCode('123456');
  await onTrial();
  await requestCode(OTHER, 'signin');
  open({ status: 200, body: { ok, ...tokens } });
  expect(await trial).toBeNull();
  expect(session()).toMatchObject({ national: OTHER, phase: 'typing', refused: '' });
});

test('a change of the number that was called off changes nothing', async () => {
  const before = session();
  const { passed } = gate<Reply>();
  service.answer(() => passed);
  const leaving = new AbortController();
  const change = requestCode(OTHER, 'signin', leaving.signal);
  await vi.waitFor(() => expect(service.to('/auth/otp/request')).toHaveLength(2));
  leaving.abort();
  await expect(change).rejects.toBeDefined();
  expect(session()).toEqual(before);
});

test('too early for another code: the countdown takes the wait of the service', async () => {
  service.answer(() => refusal(429, 'otp_cooldown', 25));
  expect(await requestAgain('sms')).toBe(false);
  expect(session()!.resend.seconds).toBe(25);
});

test('a code can be gone on with, for its number alone and only until it was right', async () => {
  const { challengeId } = session()!;
  expect(resumeCode(OTHER, 'signin')).toBe(false);
  expect(resumeCode(MINE, 'signup')).toBe(true);
  expect(session()).toMatchObject({ challengeId, flow: 'signup' });
  await typeCode('123456');
  expect(resumeCode(MINE, 'signin')).toBe(false);
});

test('signing out ends an open session, but not that of whoever signs in instead', async () => {
  await completeSignIn(tokens, OTHER);
  await useSession.getState().signOut();
  expect(session()).toBeNull();

  await completeSignIn(tokens, OTHER);
  await requestCode(MINE, 'signin');
  const proof = await typeCode('123456');
  await completeSignIn(proof!.tokens, MINE);
  expect(session()).toMatchObject({ national: MINE, phase: 'accepted' });
  endUsedSession();
  expect(session()).toBeNull();
});
