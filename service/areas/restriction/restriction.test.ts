import { io } from 'socket.io-client';
import { expect, onTestFinished, test, vi } from 'vitest';

import { DAY } from '../../kit/time';
import { client, url } from '../../test-service';

const { api, control } = client;
const JPEG = new Uint8Array([0xff, 0xd8, 0xff, 0xe0, 0, 0]);

async function member(wish = {}) {
  const { memberId, accessToken } = await control('/accounts', { verified: true, ...wish });
  return {
    memberId,
    ask: (method: string, path: string, body?: unknown) => api(method, path, body, accessToken),
    decide: (decision: string, reason?: string) => control(`/restrictions/${memberId}`, { decision, reason }),
    async appeal(message: string, key: string, picture?: Uint8Array<ArrayBuffer>) {
      const form = new FormData();
      form.append('message', message);
      if (picture) form.append('file', new Blob([picture]), 'screenshot.jpg');
      const answer = await fetch(`${url}/v1/account/restriction/appeals`, {
        method: 'POST',
        headers: {
          authorization: `Bearer ${accessToken}`,
          'idempotency-key': key,
          ...(!picture && { 'content-type': 'application/json' }),
        },
        body: picture ? form : JSON.stringify({ message }),
      });
      return { status: answer.status, ...(await answer.json()) };
    },
    /** What the member's phone hears, by event. */
    async listen() {
      const heard: string[] = [];
      const socket = io(url, { path: '/ws', transports: ['websocket'], auth: { token: accessToken } });
      onTestFinished(() => void socket.disconnect());
      socket.onAny((event, { kind, state }) => heard.push([event, kind, state].filter(Boolean).join(' ')));
      await new Promise<void>((done) => socket.on('connect', done));
      return { heard, socket };
    },
  };
}

test('one appeal stands for each restriction, however often it is sent, until it is declined', async () => {
  const me = await member();
  await me.decide('suspend', 'spam');
  const held = (await me.ask('GET', '/account/restriction')).body;
  expect(held).toEqual({ state: 'suspended', reasonCategory: 'spam', canAppeal: true });

  expect(await me.appeal('  ', 'k0')).toMatchObject({ status: 400 });
  expect(await me.appeal(' It was a joke ', 'k1', JPEG)).toMatchObject({ state: 'appeal_sent' });
  expect(await me.appeal('It was a joke', 'k1')).toMatchObject({ status: 200, state: 'appeal_sent' });
  expect(await me.appeal('Again', 'k2')).toMatchObject({ status: 409, code: 'APPEAL_ALREADY_OPEN' });
  const [{ appeal }] = await control(`/restrictions/${me.memberId}`);
  expect(appeal).toMatchObject({ message: 'It was a joke', picture: expect.stringContaining('/media/') });

  expect(await me.decide('decline')).toMatchObject({ state: 'appeal_declined', canAppeal: false });
  expect(await me.appeal('Again', 'k3')).toMatchObject({ status: 409, code: 'APPEAL_ALREADY_DECIDED' });
  expect((await me.ask('GET', '/profile/me')).status).toBe(403);
});

test('whoever is reinstated hears of it once, and a later restriction can be appealed anew', async () => {
  const me = await member({ suspended: true });
  const state = async () => (await me.ask('GET', '/account/restriction')).body.state;
  await me.appeal('Please look again', 'k1');
  await me.decide('reinstate');
  expect(await state()).toBe('reinstated');
  expect((await me.ask('GET', '/profile/me')).status).toBe(200);
  await me.ask('POST', '/account/restriction/seen', {});
  expect(await state()).toBe('active');

  await me.decide('suspend');
  expect(await state()).toBe('suspended');
  await control('/clock', { advanceMs: 15 * DAY });
  const { memberId } = me;
  const late = { method: 'POST', path: '/account/restriction/appeals', body: { message: 'Sorry' } };
  expect((await control(`/as/${memberId}`, late)).body.code).toBe('APPEAL_WINDOW_CLOSED');
  await control('/clock', { at: null });
});

test('a restriction ends the call, and then the connection carries nothing of chats or calls', async () => {
  const [ana, ben] = [await member(), await member({ gender: 'man' })];
  const { threadId } = await control('/threads', { members: [ana.memberId, ben.memberId], messages: 20 });
  const [hers, his] = [await ana.listen(), await ben.listen()];
  const { id } = (await ben.ask('POST', '/calls', { threadId, kind: 'voice' })).body;
  await ana.ask('POST', `/calls/${id}/accept`);
  await ana.decide('suspend');
  const last = ({ heard }: typeof hers, event: string) => heard.findLast((line) => line.startsWith(event));
  await vi.waitFor(() => expect(last(his, 'call')).toBe('call voice ended'));
  await vi.waitFor(() => expect(hers.heard.at(-1)).toBe('notification safety_account_action'));
  expect(last(hers, 'call')).toBe('call voice ended');

  hers.heard.length = 0;
  his.heard.length = 0;
  const anew = await ana.listen();
  const write = (body: string, clientId: string) =>
    ben.ask('POST', `/chat/threads/${threadId}/messages`, { body, clientId });
  expect((await write('Are you there?', 'm1')).status).toBe(200);
  await ben.ask('POST', '/calls', { threadId, kind: 'voice' });
  hers.socket.emit('typing', { threadId });
  await ana.decide('decline');
  await vi.waitFor(() => expect(anew.heard).toEqual(['notification safety_account_action']));
  expect(hers.heard).toEqual(anew.heard);
  expect(his.heard).not.toContain('typing');

  await ana.decide('reinstate');
  await write('Welcome back', 'm2');
  await vi.waitFor(() => expect(last(hers, 'message')).toBeTruthy());
});
