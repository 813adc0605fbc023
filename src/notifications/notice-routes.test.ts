import { expect, test, vi } from 'vitest';

import { routeSpec } from '@/shell/route-table';

import { refOfPush, type NoticeRef } from './notice-ref';
import { KNOWN_SCREENS, notificationRoute, pathForDestination } from './notice-routes';
import { pathShowing } from './showing';

vi.mock('expo-router', () => ({}));

const to = (screenId: string, params = {}, stateId?: string) => ({ screenId, params, stateId });

test.each(KNOWN_SCREENS)('%s is a screen of the app', (screenId) => {
  const path = pathForDestination(to(screenId, { conversationId: '1', memberId: '2', ticketId: '3' }));
  expect(routeSpec(path?.split('?')[0] ?? '')).toBeDefined();
});

test.each<[NoticeRef, string]>([
  [{ kind: 'birthday', link: '/safety', destination: to('APP-GAMES-FOCUS') }, '/focus'],
  [{ kind: 'birthday', link: '/safety' }, '/birthday'],
  [{ kind: 'message', link: 'quorel://messages/42' }, '/chat/42'],
  [{ kind: 'message' }, '/notifications'],
  [{ kind: 'call_missed' }, '/home'],
  [{ kind: 'match', threadId: '../settings?x' }, '/chat/..%2Fsettings%3Fx'],
  [{ kind: 'match', threadId: '..' }, '/notifications'],
  [{ link: 'https://example.com/home' }, '/notifications'],
  [{ link: '/dev/components' }, '/notifications'],
  [{ link: '/banned' }, '/notifications'],
  [{ id: 'n 1', destination: to('APP-NOTIF-LIST') }, '/notifications?open=n%201'],
  [{ destination: to('APP-REWARDS-LIFETIME', { entryId: 'e 1' }, 'EntryDetail') }, '/points?entry=e%201'],
  [{ destination: to('APP-REWARDS-LIFETIME', { entryId: 'e 1' }) }, '/points'],
  [
    { id: 'x7', destination: to('APP-CHAT-GAME-INVITE') },
    '/notifications/unavailable?screenId=APP-CHAT-GAME-INVITE&id=x7',
  ],
  [{ destination: to('constructor') }, '/notifications/unavailable?screenId=constructor'],
])('%j leads to %s', (ref, path) => expect(notificationRoute(ref)).toBe(path));

test.each([
  [undefined, '/notifications'],
  ['text', '/notifications'],
  [{ link: 5, kind: {}, destination: [] }, '/notifications'],
  [
    { destination: { screenId: 'APP-CHAT-GAME-INVITE', params: { conversationId: 'c', more: 1 } } },
    '/chat/c',
  ],
  [{ destination: { screenId: 'APP-GAMES-FOCUS', params: null } }, '/focus'],
])('the push data %j leads to %s', (data, path) => expect(notificationRoute(refOfPush(data))).toBe(path));

test.each([
  ['/points', { entry: 'a' }, true],
  ['/points/faq', {}, false],
  ['/points?entry=e%201&from=push', { entry: 'e 1' }, true],
  ['/points?entry=a', { entry: ['b', 'a'] }, true],
  ['/points?entry=a', {}, false],
  ['/points?entry=100%', { entry: '100%' }, true],
])('%s on /points with %j is showing: %s', (path, params, showing) =>
  expect(pathShowing(path, { pathname: '/points', params })).toBe(showing),
);
