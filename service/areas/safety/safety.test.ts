import { expect, test } from 'vitest';

import { client } from '../../test-service';

const { api, control } = client;

async function member(wish: object = {}) {
  const account = await control('/accounts', { verified: true, ...wish });
  const ask = (method: string, path: string, body?: unknown) => api(method, path, body, account.accessToken);
  const read = async (path: string) => (await ask('GET', path)).body;
  return { id: account.memberId as string, phone: account.phone as string, ask, read };
}

async function pair() {
  const ana = await member({ firstName: 'Ana' });
  const ben = await member({ firstName: 'Ben', gender: 'man' });
  const { threadId } = await control('/threads', { members: [ana.id, ben.id], messages: 7 });
  return { ana, ben, threadId, thread: `/chat/threads/${threadId}` };
}

test('a block ends call and conversation, and to the other it looks like an ending', async () => {
  const { ana, ben, threadId, thread } = await pair();
  const call = (await ben.ask('POST', '/calls', { threadId })).body;
  await ana.ask('POST', `/calls/${call.id}/accept`);
  expect(await ana.read('/notifications')).not.toEqual([]);

  await ana.ask('POST', `/discover/${ben.id}/block`, {});
  await ana.ask('POST', `/discover/${ben.id}/block`, {});

  expect(await ana.read('/settings/blocked')).toMatchObject([
    { id: ben.id, firstName: 'Ben', byNumber: false },
  ]);
  expect(await ana.read('/chat/threads')).toEqual([]);
  expect(await ana.read('/chat/unread')).toEqual({ total: 0 });
  expect(await ana.read('/notifications')).toEqual([]);
  expect(await ana.read(thread)).toMatchObject({ state: 'blocked', blockedByMe: true });

  expect(await ben.read('/calls/current')).toBeNull();
  expect(await ben.read(thread)).toMatchObject({ state: 'ended', blockedByMe: false });
  expect(await ben.read(`/users/${ana.id}/relation`)).toEqual({ blocked: false, firstName: 'Ana' });
  expect((await ben.ask('POST', `${thread}/messages`, { body: 'Hi', clientId: 'c' })).body.code).toBe(
    'thread_ended',
  );
  expect((await ben.ask('POST', '/calls', { threadId })).body.code).toBe('thread_ended');
  expect((await ben.ask('POST', `/discover/${ana.id}/like`, {})).status).toBe(404);

  await ana.ask('DELETE', `/settings/blocked/${ben.id}`);
  expect(await ana.read('/chat/threads')).toEqual([]);
  expect((await ben.ask('POST', `/discover/${ana.id}/like`, {})).status).toBe(200);
});

test('a blocked number holds for whoever joins with it, tells nothing of them, and has a limit', async () => {
  const ana = await member();
  const block = (phone: string) => ana.ask('POST', '/safety/block-by-phone', { phone });
  expect((await block('+449125550142')).body.code).toBe('invalid_phone');
  expect((await block('+989125550142')).status).toBe(204);

  const ben = await member({ phone: '09125550142', gender: 'man' });
  expect((await ben.ask('POST', `/discover/${ana.id}/like`, {})).status).toBe(404);
  expect(await ana.read('/settings/blocked')).toMatchObject([{ firstName: null, byNumber: true }]);
  expect((await ana.read(`/users/${ben.id}/relation`)).blocked).toBe(false);

  for (let n = 1; n < 10; n++) expect((await block(`+98912000000${n}`)).status).toBe(204);
  expect((await block('+989120000010')).body.code).toBe('phone_block_limit');
});

test('a report sent twice is kept once, blocks when asked to, and its review is told', async () => {
  const { ana, ben, threadId } = await pair();
  const report = { reason: 'unsafe', priority: true, alsoBlock: true, attachConversation: true };
  const send = async (id = ben.id) => (await ana.ask('POST', `/users/${id}/report`, report)).body;
  expect(await send()).toEqual({ blocked: true, slaHours: 24 });
  expect(await send()).toEqual({ blocked: true, slaHours: 24 });
  expect((await send('nobody')).code).toBe('profile_not_found');

  const kept = await control(`/reports?by=${ana.id}`);
  expect(kept).toMatchObject([{ about: ben.id, threadId }]);
  await control(`/reports/${kept[0].id}/review`, {});
  expect(await ana.read('/notifications')).toMatchObject([{ kind: 'safety_report_reviewed' }]);
});
