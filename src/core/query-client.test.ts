import { environmentManager, QueryObserver } from '@tanstack/react-query';
import { beforeEach, expect, test, vi } from 'vitest';

import { sim } from '@/platform/sim';

import { NetworkError } from './errors';
import { queryClient } from './query-client';
import { useSession } from './session';
import { gate } from './test-service';

const queryKey = ['messages', 'of one'];

/** What the service holds when a request arrives; its answers take their time. */
let held: string;
let answers: (() => void)[];
const read = vi.fn(async () => {
  const seen = held;
  const { open, passed } = gate();
  answers.push(open);
  await passed;
  return seen;
});
const query = { queryKey, queryFn: read };
const answerAll = () => answers.splice(0).forEach((answer) => answer());

beforeEach(() => {
  queryClient.clear();
  read.mockClear();
  answers = [];
  held = 'old';
});

test('the next member finds nothing of what a screen began with', () => {
  useSession.setState({ status: 'signedIn' });
  const screen = new QueryObserver(queryClient, { queryKey, initialData: 'of the first member' });
  const leave = screen.subscribe(() => {});
  useSession.setState({ status: 'signedOut' });
  leave();
  useSession.setState({ status: 'signedIn' });
  expect(queryClient.getQueryData(queryKey)).toBeUndefined();
});

test('once the phone’s clock has been set back, nothing that was read before counts as fresh', () => {
  queryClient.setQueryData(queryKey, 'older');
  sim.phase = 'background';
  vi.setSystemTime(Date.now() - 3_600_000);
  sim.phase = 'active';
  vi.useRealTimers();
  expect(queryClient.getQueryState(queryKey)?.isInvalidated).toBe(true);
});

test('what could not be refreshed is asked for again until it can', async () => {
  // The library takes Node for a server, which never asks again.
  environmentManager.setIsServer(() => false);
  vi.useFakeTimers();
  queryClient.setQueryData(queryKey, 'older', { updatedAt: 1 });
  const outage = vi.fn().mockRejectedValue(new NetworkError('offline'));
  const screen = new QueryObserver(queryClient, { queryKey, queryFn: outage, retry: false });
  const stop = screen.subscribe(() => {});
  await vi.advanceTimersByTimeAsync(5_000);
  outage.mockResolvedValue('new');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(screen.getCurrentResult()).toMatchObject({ data: 'new', status: 'success' });
  const calls = outage.mock.calls.length;
  await vi.advanceTimersByTimeAsync(600_000);
  expect(outage).toHaveBeenCalledTimes(calls);
  stop();
  vi.useRealTimers();
});

test.each([
  ['the first read of a screen', false, true],
  ['a later read of a screen', true, true],
  ['the first read of one who only waits for it', false, false],
  ['a later read of one who only waits for it', true, false],
])('news during %s is not missed', async (_, known, onScreen) => {
  if (known) queryClient.setQueryData(queryKey, 'older', { updatedAt: 1 });
  const stop = onScreen ? new QueryObserver(queryClient, query).subscribe(() => {}) : () => {};
  const waiting = queryClient.fetchQuery(query);
  expect(read).toHaveBeenCalledTimes(1);

  await Promise.resolve();
  held = 'new';
  void queryClient.invalidateQueries({ queryKey: ['messages'] });
  // The same news by another way.
  void queryClient.invalidateQueries({ queryKey });
  expect(read).toHaveBeenCalledTimes(2);

  answerAll();
  await expect(waiting).resolves.toBe('new');
  await vi.waitFor(() => expect(queryClient.isFetching()).toBe(0));
  expect(queryClient.getQueryData(queryKey)).toBe('new');
  stop();
});

test('while there is much news, a list still comes, and is then read again', async () => {
  const screen = new QueryObserver(queryClient, query);
  const stop = screen.subscribe(() => {});
  await Promise.resolve();
  for (let message = 1; message <= 3; message++) queryClient.hearOf(['messages']);
  held = 'new';
  expect(read).toHaveBeenCalledTimes(1);

  answerAll();
  await vi.waitFor(() => expect(read).toHaveBeenCalledTimes(2));
  expect(screen.getCurrentResult().data).toBe('old');
  answerAll();
  await vi.waitFor(() => expect(screen.getCurrentResult()).toMatchObject({ data: 'new', isFetching: false }));
  expect(read).toHaveBeenCalledTimes(2);
  stop();
});

test('news is read also where an edit has made it look known', async () => {
  queryClient.setQueryData(queryKey, 'older');
  const stop = new QueryObserver(queryClient, query).subscribe(() => {});
  queryClient.hearOf(queryKey);
  queryClient.setQueryData(queryKey, 'edited');
  await vi.waitFor(() => expect(read).toHaveBeenCalled());
  answerAll();
  stop();
});

test('news that comes during a read is read also where that fails', async () => {
  read.mockRejectedValueOnce(new Error('no such conversation'));
  const screen = new QueryObserver(queryClient, { ...query, retry: false });
  const stop = screen.subscribe(() => {});
  queryClient.hearOf(queryKey);
  await vi.waitFor(() => expect(read).toHaveBeenCalledTimes(2));
  answerAll();
  await vi.waitFor(() => expect(screen.getCurrentResult().data).toBe('old'));
  stop();
});

test('what several events tell of one after another is read once', async () => {
  queryClient.setQueryData(queryKey, 'older');
  const stop = new QueryObserver(queryClient, { ...query, staleTime: Infinity }).subscribe(() => {});
  for (const told of [['messages'], queryKey, ['messages']]) {
    queryClient.hearOf(told);
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
  await vi.waitFor(() => expect(read).toHaveBeenCalled());
  answerAll();
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(read).toHaveBeenCalledTimes(1);
  stop();
});
