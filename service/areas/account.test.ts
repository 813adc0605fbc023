import { expect, test } from 'vitest';

import { client, upload } from '../test-service';

async function signIn(phone: string) {
  const { challengeId } = (await client.api('POST', '/auth/otp/request', { phone })).body;
  const { code } = await client.control(`/codes/${phone}`);
  return (await client.api('POST', '/auth/otp/verify', { challengeId, code, locale: 'en' })).body.accessToken;
}

test('signing in again keeps an account that was to be deleted; two weeks later it is gone', async () => {
  const { phone, accessToken } = await client.control('/accounts', { firstName: 'Ana' });
  const state = async (token: string) => (await client.api('GET', '/account', undefined, token)).body;
  const remove = (token: string) => client.api('POST', '/account/delete', {}, token);
  const photo = (await upload(accessToken, [0xff, 0xd8, 0xff])).body;
  const photoAnswers = async () => (await fetch(photo.url)).status;

  await remove(accessToken);
  expect((await client.api('POST', '/account/pause', { paused: true }, accessToken)).body.code).toBe(
    'deletion_scheduled',
  );
  const back = await signIn(phone);
  expect(await state(back)).toMatchObject({ deletionDueAt: null, restoredAt: expect.any(String) });

  await remove(back);
  expect(await photoAnswers()).toBe(200);
  await client.control('/clock', { advanceMs: 14 * 86_400_000 });
  const fresh = await signIn(phone);
  expect(await photoAnswers()).toBe(404);
  const me = await client.api('GET', '/profile/me', undefined, fresh);
  expect(me.body).toMatchObject({ profile: { first_name: null }, onboarding: { onboarded: false } });
});

test('a suspended member is told so everywhere', async () => {
  const { accessToken } = await client.control('/accounts', { suspended: true });
  const answer = await client.api('GET', '/profile/me', undefined, accessToken);
  expect([answer.status, answer.body.code]).toEqual([403, 'account_suspended']);
});
