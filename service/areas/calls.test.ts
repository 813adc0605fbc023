import { io } from 'socket.io-client';
import { expect, test, vi } from 'vitest';

import { client, url } from '../test-service';

const { api, control } = client;

test('a call opens after three messages each, carries signals and leaves its line', async () => {
  const ana = await control('/accounts', { firstName: 'Ana' });
  const ben = await control('/accounts', { firstName: 'Ben', gender: 'man' });
  const members = [ana.memberId, ben.memberId];

  const early = await control('/threads', { members, messages: 5 });
  const locked = await api('POST', '/calls', { threadId: early.threadId }, ana.accessToken);
  expect(locked.body.code).toBe('call_locked');

  const { threadId } = await control('/threads', { members, messages: 6 });
  const [caller, callee] = [ana, ben].map(({ accessToken: token }) => {
    const socket = io(url, { path: '/ws', transports: ['websocket'], auth: { token } });
    const heard: [string, any][] = [];
    socket.onAny((event, payload) => heard.push([event, payload]));
    return { socket, heard };
  });
  await vi.waitFor(() => expect(caller.socket.connected && callee.socket.connected).toBe(true));

  const video = await api('POST', '/calls', { threadId, kind: 'video' }, ana.accessToken);
  expect(video.body.code).toBe('video_locked');
  const call = (await api('POST', '/calls', { threadId }, ana.accessToken)).body;
  await vi.waitFor(() =>
    expect(callee.heard).toContainEqual([
      'call',
      expect.objectContaining({ id: call.id, direction: 'incoming', state: 'ringing' }),
    ]),
  );
  await api('POST', `/calls/${call.id}/accept`, undefined, ben.accessToken);
  const signal = { type: 'offer', sdp: 'v=0' };
  caller.socket.emit('call:signal', { callId: call.id, signal });
  await vi.waitFor(() => expect(callee.heard).toContainEqual(['call:signal', { callId: call.id, signal }]));
  expect(caller.heard.map(([event]) => event)).not.toContain('call:signal');

  const ended = await api('POST', `/calls/${call.id}/end`, {}, ben.accessToken);
  expect(ended.body).toMatchObject({ state: 'ended', endReason: 'completed' });
  const history = await api('GET', `/chat/threads/${threadId}/messages`, undefined, ana.accessToken);
  expect(history.body.items.at(-1)).toMatchObject({ kind: 'call', call: { callId: call.id } });
  expect((await api('GET', '/calls/current', undefined, ana.accessToken)).body).toBeNull();

  caller.socket.disconnect();
  callee.socket.disconnect();
});
