import { io } from 'socket.io-client';
import { expect, onTestFinished, test, vi } from 'vitest';

import { client, url } from '../../test-service';

const { api, control } = client;

async function member(firstName: string) {
  const { memberId: id, accessToken: token } = await control('/accounts', { firstName, verified: true });
  const socket = io(url, { path: '/ws', transports: ['websocket'], auth: { token } });
  const heard: [string, any][] = [];
  socket.onAny((event, payload) => heard.push([event, payload]));
  onTestFinished(() => void socket.disconnect());
  await vi.waitFor(() => expect(socket.connected).toBe(true));
  return {
    id,
    socket,
    heard: (name: string) => heard.filter(([event]) => event === name).map(([, payload]) => payload),
    get: async (path: string) => (await api('GET', path, undefined, token)).body,
    post: async (path: string, body = {}) => (await api('POST', path, body, token)).body,
  };
}

type Member = Awaited<ReturnType<typeof member>>;

const threadOf = async (a: Member, b: Member, messages = 6): Promise<string> =>
  (await control('/threads', { members: [a.id, b.id], messages })).threadId;

async function ringing() {
  const [ana, ben] = [await member('Ana'), await member('Ben')];
  const threadId = await threadOf(ana, ben);
  const { id } = await ana.post('/calls', { threadId });
  return { ana, ben, threadId, id: id as string };
}

test('calls open after three messages each, video after ten, and one at a time', async () => {
  const [ana, ben, cyra] = [await member('Ana'), await member('Ben'), await member('Cyra')];
  const call = async (by: Member, threadId: string, kind = 'voice') => {
    const { code, endReason, state } = await by.post('/calls', { threadId, kind });
    return code ?? endReason ?? state;
  };
  expect(await call(ana, await threadOf(ana, ben, 5))).toBe('call_locked');
  expect(await call(ana, await threadOf(ana, ben, 19), 'video')).toBe('video_locked');
  const open = await threadOf(ana, ben, 20);
  expect(await call(cyra, open)).toBe('thread_not_found');
  expect(await call(ana, open, 'video')).toBe('ringing');
  expect(await call(ben, open)).toBe('call_in_progress');
  expect(await call(cyra, await threadOf(cyra, ben))).toBe('unavailable');
  expect(await ben.get('/calls/current')).toMatchObject({ direction: 'incoming', peer: { id: ana.id } });
});

test('signals pass only in an answered call, from one end to the other', async () => {
  const { ana, ben, id: callId } = await ringing();
  const stranger = await member('Cyra');
  const send = (by: Member, signal: unknown) => by.socket.emit('call:signal', { callId, signal });

  send(ana, { type: 'offer', sdp: 'too early' });
  expect((await ana.post(`/calls/${callId}/accept`)).code).toBe('call_not_ringing');
  expect((await stranger.post(`/calls/${callId}/end`)).code).toBe('call_not_found');
  await ben.post(`/calls/${callId}/accept`);
  send(stranger, { type: 'answer', sdp: 'of a stranger' });
  send(ben, { type: 'offer', sdp: 'of the wrong end' });
  send(ana, { type: 'offer', sdp: 'x'.repeat(20_001) });
  send(ana, null);
  send(ana, { type: 'offer', sdp: 'offer' });
  send(ben, { type: 'answer', sdp: 'answer' });

  const sdps = (by: Member) => by.heard('call:signal').map(({ signal }) => signal.sdp);
  await vi.waitFor(() => expect([ana, ben, stranger].map(sdps)).toEqual([['answer'], ['offer'], []]));
});

type Ringing = Awaited<ReturnType<typeof ringing>>;

test.each<[string, (call: Ringing) => Promise<unknown>, string]>([
  ['rings out', ({ ben }) => control('/calls/ring-out', { memberId: ben.id }), 'missed'],
  ['is taken back', ({ ana, id }) => ana.post(`/calls/${id}/end`), 'cancelled'],
  ['is declined', ({ ben, id }) => ben.post(`/calls/${id}/decline`), 'declined'],
  [
    'is answered as the caller hangs up',
    ({ ana, ben, id }) => ben.post(`/calls/${id}/accept`).then(() => ana.post(`/calls/${id}/end`)),
    'completed',
  ],
  ['meets a block', ({ ana, ben }) => ana.post(`/discover/${ben.id}/block`), 'cancelled'],
  ['loses its conversation', ({ ana, threadId }) => ana.post(`/chat/threads/${threadId}/end`), 'cancelled'],
])('a call that %s ends once, for both, and leaves its line', async (_, end, endReason) => {
  const call = await ringing();
  const { ana, ben, id, threadId } = call;
  await end(call);
  for (const side of [ana, ben]) {
    await vi.waitFor(() => expect(side.heard('call').at(-1)).toMatchObject({ state: 'ended', endReason }));
    expect(await side.get('/calls/current')).toBeNull();
  }

  expect((await ben.post(`/calls/${id}/accept`)).code).toBe('call_not_ringing');
  expect((await ben.post(`/calls/${id}/end`, { reason: 'failed' })).endReason).toBe(endReason);
  const { items } = await ben.get(`/chat/threads/${threadId}/messages`);
  expect(items.filter(({ kind }: { kind: string }) => kind === 'call')).toMatchObject([
    { call: { callId: id, endReason } },
  ]);
});

test('a missed call waits for an answer, one that both took part in does not', async () => {
  const { ana, ben, id, threadId } = await ringing();
  const waits = async () => (await ben.get('/chat/threads'))[0].yourMove;
  await ben.post(`/calls/${id}/accept`);
  await ana.post(`/calls/${id}/end`);
  expect(await waits()).toBe(false);
  const missed = await ana.post('/calls', { threadId });
  await ana.post(`/calls/${missed.id}/end`);
  expect(await waits()).toBe(true);
});

test('a call that nobody answers leaves a notice', async () => {
  const { ana, ben, threadId } = await ringing();
  await control('/calls/ring-out', { memberId: ben.id });
  const missed = expect.objectContaining({
    kind: 'call_missed',
    payload: expect.objectContaining({ threadId }),
  });
  expect(await ben.get('/notifications')).toContainEqual(missed);
  expect(await ana.get('/notifications')).not.toContainEqual(missed);
});
