import { expect, test, vi } from 'vitest';

import type { AppNotification } from '@/core/wire/notices';

import { createClient } from '../../client';
import { DAY } from '../../kit/time';
import { startService } from '../../server';
import { client, url } from '../../test-service';

const JPEG = new Uint8Array([0xff, 0xd8, 0xff, 0xe0, 0, 0]);

async function member(wish = {}, origin = url) {
  const { api, control } = createClient(origin);
  const { memberId, accessToken } = await control('/accounts', wish);
  const send = async (method: string, path: string) => (await api(method, path, undefined, accessToken)).body;
  return {
    memberId,
    send,
    status: () => send('GET', '/verification/status'),
    escalate: () => send('POST', '/verification/escalate'),
    noticeKinds: async () => (await send('GET', '/notifications')).map(({ kind }: AppNotification) => kind),
    decide: (decision: string, reasonCode?: string) =>
      control('/verification', { memberId, decision, reasonCode }),
    async selfie(liveness = 'head_turn', bytes = JPEG) {
      const body = new FormData();
      body.append('liveness', liveness);
      body.append('file', new Blob([bytes]), 'selfie.jpg');
      const headers = { authorization: `Bearer ${accessToken}` };
      return (await fetch(`${origin}/v1/verification/selfie`, { method: 'POST', headers, body })).json();
    },
  };
}

const refused = (code: string) => ({ code });

test('two refusals open the way to a person, whose refusal takes a new selfie', async () => {
  const me = await member();
  expect(await me.selfie()).toMatchObject({ state: 'pending' });
  expect(await me.selfie()).toMatchObject(refused('verification_pending'));
  expect(await me.decide('reject', 'angle')).toMatchObject({ state: 'rejected_1', reasonCode: 'angle' });
  expect(await me.escalate()).toMatchObject(refused('escalation_not_available'));

  expect(await me.selfie('blink')).toMatchObject({ state: 'pending', reasonCode: null });
  expect(await me.decide('reject')).toMatchObject({ state: 'rejected_2', canEscalate: true });
  expect(await me.escalate()).toMatchObject({ state: 'human_review', canEscalate: false });
  expect(await me.selfie()).toMatchObject(refused('verification_pending'));
  expect(await me.decide('reject')).toMatchObject({ state: 'rejected_2', canEscalate: false, rejections: 3 });

  await me.selfie();
  await me.decide('approve');
  expect(await me.send('GET', '/profile/me')).toMatchObject({
    profile: { verified: true },
    verification: { state: 'verified' },
  });
  expect((await me.noticeKinds()).slice(0, 2)).toEqual(['verification_approved', 'verification_rejected']);
});

test.each([
  ['already_verified', { verified: true }, 'blink', JPEG, 'verified'],
  ['consent_required', { step: 'birth_date' }, 'blink', JPEG, 'unverified'],
  ['invalid_request', {}, 'gallery', JPEG, 'unverified'],
  ['unsupported_media', {}, 'blink', new Uint8Array(8), 'unverified'],
])('a selfie is refused with %s and changes nothing', async (code, wish, liveness, bytes, state) => {
  const me = await member(wish);
  expect(await me.selfie(liveness, bytes)).toMatchObject(refused(code));
  expect(await me.status()).toMatchObject({ state, verificationId: null });
});

test('whoever got an interest with the label is told when it goes', async () => {
  const [me, him] = [await member(), await member({ gender: 'man', verified: true })];
  await client.control(`/as/${me.memberId}`, {
    method: 'POST',
    path: `/discover/${him.memberId}/like`,
    body: {},
  });
  await me.selfie();
  expect(await him.noticeKinds()).not.toContain('verified_interest');
  await me.decide('approve');
  expect(await him.noticeKinds()).toContain('verified_interest');
});

test('a service that nobody attends approves by itself', async () => {
  const alone = await startService({ port: 0, quiet: true, staffAfterMs: 50 });
  const me = await member({}, alone.url);
  expect(await me.selfie()).toMatchObject({ state: 'pending' });
  await vi.waitFor(async () => expect(await me.status()).toMatchObject({ state: 'verified' }), 5000);
  await alone.stop();
});

test('a refusal is followed by reminders on days 1, 3 and 7, and then weekly', async () => {
  const me = await member();
  await me.selfie();
  await me.decide('reject');
  const remindedOn = new Map<string, number>();
  for (let day = 1; day <= 15; day++) {
    await client.control('/clock', { advanceMs: DAY });
    const { body } = await client.control(`/as/${me.memberId}`, { method: 'GET', path: '/notifications' });
    if (!remindedOn.has(body[0].id)) remindedOn.set(body[0].id, day);
  }
  await client.control('/clock', { at: null });
  expect([...remindedOn.values()]).toEqual([1, 3, 7, 14]);
  await me.selfie();
  expect(await me.noticeKinds()).not.toContain('verification_reminder');
});
