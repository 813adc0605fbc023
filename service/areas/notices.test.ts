import { afterEach, expect, test } from 'vitest';

import type { AppNotification } from '@/core/wire/notices';

import { DAY } from '../kit/time';
import { client } from '../test-service';

const { api, control } = client;
afterEach(() => control('/clock', { at: null }));

async function member(wish: object = {}) {
  const account = await control('/accounts', { verified: true, locale: 'en', ...wish });
  const id: string = account.memberId;
  const ask = async (method: string, path: string, body?: unknown) =>
    (await api(method, path, body, account.accessToken)).body;
  return {
    ...account,
    id,
    ask,
    register: (token = id) => ask('POST', '/push/expo', { token, platform: 'android' }),
    rows: (): Promise<AppNotification[]> => ask('GET', '/notifications'),
    pushes: async () => (await control(`/pushes/${id}`)).sent,
  };
}

async function pair(messages = 0) {
  const ana = await member({ firstName: 'Ana' });
  const ben = await member({ firstName: 'Ben', gender: 'man' });
  const { threadId } = await control('/threads', { members: [ana.id, ben.id], messages });
  await ana.register();
  const write = (body: string) =>
    ben.ask('POST', `/chat/threads/${threadId}/messages`, { body, clientId: body });
  return { ana, ben, threadId, write };
}

test('every message is pushed as the switches say, and a conversation keeps one row', async () => {
  const { ana, write } = await pair();
  await write('one');
  await ana.ask('PATCH', '/settings/notifications', { messagePreview: true, sound: false });
  await write('two');
  await ana.ask('PATCH', '/settings/notifications', { messages: false });
  await write('three');

  expect(await ana.pushes()).toMatchObject([
    { title: 'Ben opened the conversation', body: '', channelId: 'message' },
    { title: 'Ben sent you a message', body: 'two', channelId: 'message_silent' },
  ]);
  expect(await ana.rows()).toMatchObject([{ kind: 'message', resolvedAt: null, screenshotProtect: false }]);
  expect((await ana.ask('GET', '/notifications/dots')).paths).toHaveLength(1);
});

test('a call that was not answered is told, one that was declined is not', async () => {
  const { ana, ben, threadId } = await pair(7);
  await ana.ask('POST', `/calls/${(await ben.ask('POST', '/calls', { threadId })).id}/decline`);
  await ben.ask('POST', `/calls/${(await ben.ask('POST', '/calls', { threadId })).id}/end`, {});
  expect(await ana.pushes()).toMatchObject([
    { channelId: 'call_missed', data: { kind: 'call_missed', threadId } },
  ]);
});

test('a push tells nothing of an interest, and has the id of its row', async () => {
  const { ana } = await pair();
  const { id, title } = await control('/notices', { memberId: ana.id, kind: 'match' });
  expect(title).toBe('Ben is interested too.');
  expect(await ana.pushes()).toMatchObject([
    { title: 'You have something new', data: { notificationId: id } },
  ]);
});

async function admirer() {
  const ana = await member({ firstName: 'Ana', filled: true });
  const ben = await member({ firstName: 'Ben', gender: 'man', filled: true });
  await ben.ask('POST', `/discover/${ana.id}/like`, { note: 'Hello' });
  expect(await ana.rows()).toMatchObject([{ kind: 'interest' }]);
  return { ana, ben };
}

test('a match with notes is one push, to the one who waited', async () => {
  const { ana, ben } = await admirer();
  await Promise.all([ana.register(), ben.register()]);
  await ana.ask('POST', `/discover/${ben.id}/like`, { note: 'Hello too' });
  expect([await ana.pushes(), await ben.pushes()]).toMatchObject([[], [{ data: { kind: 'match' } }]]);
});

test('who is blocked keeps no notice that leads to the other’s profile', async () => {
  const { ana, ben } = await admirer();
  await ben.ask('POST', `/discover/${ana.id}/block`, {});
  expect(await ana.rows()).toEqual([]);
});

test('interest from a paused profile is told of once the profile is back', async () => {
  const ana = await member();
  const ben = await member({ gender: 'man', paused: true });
  await ben.ask('POST', `/discover/${ana.id}/like`, { note: 'Hello' });
  expect(await ana.rows()).toEqual([]);
  await ben.ask('POST', '/account/pause', { paused: false });
  expect((await ana.ask('GET', '/discover/interested')).sheet).toMatchObject({ id: ben.id });
});

test('a token serves the last who registered it, and only while that sign-in stands', async () => {
  const [ana, ben] = [await member(), await member()];
  const announce = () =>
    Promise.all([ana, ben].map(({ id }) => control('/notices', { memberId: id, kind: 'announcement' })));
  await ana.register('shared');
  await ben.register('shared');
  await ana.ask('DELETE', '/push/expo', { token: 'shared' });
  await announce();
  await api('POST', '/auth/revoke', { refreshToken: ben.refreshToken });
  await announce();
  expect([(await ana.pushes()).length, (await ben.pushes()).length]).toEqual([0, 1]);
});

test('a reviewer’s decision on a photo is told with its reason, and its dot lasts a week', async () => {
  const ana = await member();
  const [photo] = await ana.ask('GET', '/profile/photos');
  await control(`/photos/${photo.id}`, { status: 'rejected', reason: 'Blurred' });
  expect(await ana.rows()).toMatchObject([{ kind: 'photo_rejected', body: 'Blurred' }]);

  const dots = async () =>
    (await control(`/as/${ana.id}`, { method: 'GET', path: '/notifications/dots' })).body.paths;
  await control('/clock', { advanceMs: 6 * DAY });
  expect(await dots()).toMatchObject([{ tab: 'profile', destination: { screenId: 'APP-PROFILE-PHOTOS' } }]);
  await control('/clock', { advanceMs: DAY });
  expect(await dots()).toEqual([]);
});
