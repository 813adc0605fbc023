import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { focusManager, QueryObserver } from '@tanstack/react-query';
import { Server } from 'socket.io';
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';

import { historyOf } from './chat/history';
import { gate } from './test-service';

const http = createServer();
await new Promise<void>((resolve) => http.listen(0, '127.0.0.1', resolve));
const service = new Server(http, { path: '/ws' });
process.env.EXPO_PUBLIC_API_URL = `http://127.0.0.1:${(http.address() as AddressInfo).port}/v1`;

const { connectRealtime, disconnectRealtime, emitRealtime } = await import('./realtime');
const { effectsOf, REALTIME_EVENTS } = await import('./realtime-effects');
const { queryClient } = await import('./query-client');
const { keys } = await import('./query-keys');
const { useSession } = await import('./session');
const { useSystem } = await import('./system');

const tokens: string[] = [];
const refresh = vi.fn<() => Promise<boolean>>();
/** What the service does with a token. */
let admit: (token: string) => 'welcome' | 'close' | 'refuse';

service.use((socket, next) => {
  const { token } = socket.handshake.auth;
  tokens.push(token);
  next(admit(token) === 'refuse' ? new Error('bad token') : undefined);
});
service.on('connection', (socket) => {
  if (admit(socket.handshake.auth.token) === 'close') socket.disconnect();
});
const connected = () => vi.waitFor(() => expect(service.sockets.sockets.size).toBe(1));

beforeEach(() => {
  tokens.length = 0;
  admit = () => 'welcome';
  refresh.mockReset().mockImplementation(async () => {
    useSession.setState({ accessToken: 'new' });
    return true;
  });
  useSession.setState({ status: 'signedIn', accessToken: 'old', refresh });
});
afterEach(async () => {
  disconnectRealtime();
  await vi.waitFor(() => expect(service.sockets.sockets.size).toBe(0));
});
afterAll(() => void service.close());

test.each(['close', 'refuse'] as const)(
  'a service that answers an old token with "%s" gets a new one',
  async (answer) => {
    admit = (token) => (token === 'old' ? answer : 'welcome');
    connectRealtime();
    await vi.waitFor(() => expect(tokens).toEqual(['old', 'new']));
    await connected();
    expect(refresh).toHaveBeenCalledTimes(1);
  },
);

test('a token that a request has renewed meanwhile is taken, not renewed again', async () => {
  admit = (token) => {
    useSession.setState({ accessToken: 'newer' });
    return token === 'old' ? 'close' : 'welcome';
  };
  connectRealtime();
  await vi.waitFor(() => expect(tokens).toEqual(['old', 'newer']));
  await connected();
  expect(refresh).not.toHaveBeenCalled();
});

test('a service that keeps closing is not hammered', async () => {
  admit = () => 'close';
  connectRealtime();
  await vi.waitFor(() => expect(tokens).toHaveLength(2));
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(refresh).toHaveBeenCalledTimes(1);
  expect(tokens).toHaveLength(2);
});

test('a member whose token is refused here is told so', async () => {
  admit = () => 'close';
  refresh.mockImplementation(async () => {
    useSession.setState({ status: 'signedOut', accessToken: null, lastRefusal: 'refused' });
    return false;
  });
  connectRealtime();
  await vi.waitFor(() => expect(useSystem.getState().sessionEnded).toBe(true));
});

test('who left meanwhile is not connected again', async () => {
  admit = () => 'close';
  refresh.mockImplementation(async () => {
    disconnectRealtime();
    return true;
  });
  connectRealtime();
  await vi.waitFor(() => expect(refresh).toHaveBeenCalled());
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(tokens).toEqual(['old']);
});

test('an event writes and refreshes the server data, and so does every new connection', async () => {
  const messages = keys.chat.messages('t1');
  queryClient.setQueryData(messages, historyOf({ items: [], nextCursor: null }));
  connectRealtime();
  await connected();
  await vi.waitFor(() => expect(queryClient.getQueryState(messages)?.isInvalidated).toBe(true));
  expect(queryClient.getQueryData(messages)).toMatchObject({ behind: { after: null } });

  service.emit('call', { id: 'c1', threadId: 't1' });
  service.emit('unread', { total: 3 });
  await vi.waitFor(() => expect(queryClient.getQueryData(keys.chat.unread)).toEqual({ total: 3 }));
  expect(queryClient.getQueryData(keys.calls.call('c1'))).toMatchObject({ id: 'c1' });
});

test('whoever comes back learns of a call that rings before the connection is up', async () => {
  queryClient.mount();
  connectRealtime();
  await connected();
  const read = vi.fn(async () => null);
  const stop = new QueryObserver(queryClient, { queryKey: keys.calls.current, queryFn: read }).subscribe(
    () => {},
  );
  // As it connects, all that events tell of is read once.
  await new Promise((resolve) => setTimeout(resolve, 300));
  disconnectRealtime();
  read.mockClear();
  focusManager.setFocused(false);
  focusManager.setFocused(true);
  await vi.waitFor(() => expect(read).toHaveBeenCalledTimes(1));
  stop();
  queryClient.unmount();
});

test.each([
  ['points that were earned', keys.points.balance],
  ['a review of the profile', keys.me],
])('%s, unheard, is read once the connection is back', async (_, queryKey) => {
  connectRealtime();
  await connected();
  queryClient.setQueryData(queryKey, {});
  service.disconnectSockets(true);
  await vi.waitFor(() => expect(queryClient.getQueryState(queryKey)?.isInvalidated).toBe(true));
});

test('a read that left before an event does not take its news back', async () => {
  const queryKey = keys.verification.status;
  const answer = gate<object>();
  queryClient.setQueryData(queryKey, { state: 'pending' });
  connectRealtime();
  await vi.waitFor(() => expect(queryClient.getQueryState(queryKey)?.isInvalidated).toBe(true));

  const read = queryClient.prefetchQuery({ queryKey, queryFn: () => answer.passed });
  service.emit('verification', { state: 'verified' });
  await vi.waitFor(() => expect(queryClient.getQueryData(queryKey)).toEqual({ state: 'verified' }));
  answer.open({ state: 'pending' });
  await read;
  expect(queryClient.getQueryData(queryKey)).toEqual({ state: 'verified' });
});

test('asked for again while it connects, it stays one connection', async () => {
  const asking = setInterval(connectRealtime, 0);
  await connected();
  await new Promise((resolve) => setTimeout(resolve, 100));
  clearInterval(asking);
  expect(tokens).toHaveLength(1);
});

test('what the app sends arrives', async () => {
  connectRealtime();
  await connected();
  const [socket] = service.sockets.sockets.values();
  const typing = new Promise((resolve) => socket.on('typing', resolve));
  emitRealtime('typing', { threadId: 't1' });
  expect(await typing).toEqual({ threadId: 't1' });
});

test('events that only screens answer change nothing', () => {
  const quiet = REALTIME_EVENTS.filter((event) => {
    const { set, history, invalidate } = effectsOf(event, {} as never);
    return !set && !history && !invalidate.length;
  });
  expect(REALTIME_EVENTS).toHaveLength(13);
  expect(quiet).toEqual(['typing', 'call:signal']);
});
