import { expect, test } from 'vitest';

import { client } from '../test-service';

const requestCode = (phone: string, channel = 'sms') =>
  client.api('POST', '/auth/otp/request', { phone, channel });
const verify = (challengeId: string, code: string) =>
  client.api('POST', '/auth/otp/verify', { challengeId, code, locale: 'fa' });

async function signIn(phone: string) {
  const { challengeId } = (await requestCode(phone)).body;
  const { code } = await client.control(`/codes/${phone}`);
  return (await verify(challengeId, code)).body;
}

const account = (token: string) => client.api('GET', '/account', undefined, token);

test('a code signs in, and a refresh token works until its successor is used', async () => {
  const first = await signIn('09121110001');
  expect(first.ok).toBe(true);
  expect((await account(first.accessToken)).status).toBe(200);

  // The answer to this one never arrives.
  await client.api('POST', '/auth/refresh', { refreshToken: first.refreshToken });
  const renewed = await client.api('POST', '/auth/refresh', { refreshToken: first.refreshToken });
  expect(renewed.status).toBe(200);
  expect((await account(first.accessToken)).status).toBe(401);
  expect((await account(renewed.body.accessToken)).status).toBe(200);

  const again = await client.api('POST', '/auth/refresh', { refreshToken: first.refreshToken });
  expect([again.status, again.body.code]).toEqual([401, 'session_expired']);

  await client.api('POST', '/auth/revoke', { refreshToken: renewed.body.refreshToken });
  expect((await account(renewed.body.accessToken)).status).toBe(401);
});

test('an access token runs out, its refresh token does not', async () => {
  const tokens = await signIn('09121110002');
  await client.control('/clock', { advanceMs: tokens.expiresInSec * 1000 });
  expect((await account(tokens.accessToken)).body.code).toBe('session_expired');
  const renewed = await client.api('POST', '/auth/refresh', { refreshToken: tokens.refreshToken });
  expect((await account(renewed.body.accessToken)).status).toBe(200);
});

test('five wrong codes lock the number for a quarter of an hour', async () => {
  const phone = '09121110003';
  const { challengeId } = (await requestCode(phone)).body;
  const { code } = await client.control(`/codes/${phone}`);
  const wrong = code === '000000' ? '111111' : '000000';
  for (let n = 1; n < 5; n++) expect((await verify(challengeId, wrong)).body).toEqual({ ok: false });
  expect((await verify(challengeId, wrong)).body).toMatchObject({ code: 'phone_locked', retryAfterSec: 900 });
  expect((await verify(challengeId, code)).body.code).toBe('phone_locked');
  expect((await requestCode(phone)).body.code).toBe('phone_locked');

  await client.control('/clock', { advanceMs: 901_000 });
  expect((await verify(challengeId, code)).body.code).toBe('otp_attempts_exhausted');
  expect((await requestCode(phone)).status).toBe(200);
});

test('a second text has to wait, a call does not', async () => {
  const phone = '09121110004';
  await requestCode(phone);
  const early = await requestCode(phone);
  expect(early.body.code).toBe('otp_cooldown');
  expect(early.body.retryAfterSec).toBeGreaterThan(50);
  expect((await requestCode(phone, 'voice')).status).toBe(200);
  await client.control('/clock', { advanceMs: 60_000 });
  expect((await requestCode(phone)).status).toBe(200);
});
