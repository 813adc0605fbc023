import { beforeEach, expect, test, vi } from 'vitest';

import { ApiError, NetworkError } from '../errors';
import { createRetryLoop } from './outbox-loop';
import { createOutbox, type OutboxItem } from './outbox-queue';
import { gate } from '../test-service';

let stored: string | undefined;
const open = () => createOutbox({ read: () => stored, write: (text) => (stored = text) });
let outbox = open();
const message = (id: string, threadId = 't') => ({ id, threadId, body: id });
const states = () => outbox.all().map(({ id, state, error }) => [id, state, error]);

let online = true;
let foreground = true;
const send = vi.fn<(item: OutboxItem) => Promise<unknown>>();
let loop: ReturnType<typeof createRetryLoop>;

beforeEach(() => {
  vi.useFakeTimers();
  stored = undefined;
  outbox = open();
  online = true;
  foreground = true;
  send.mockReset();
  loop = createRetryLoop({
    outbox,
    send,
    online: () => online,
    mayGo: () => true,
    foreground: () => foreground,
  });
});

test('messages go out one at a time, in the order they were written, across conversations', async () => {
  const gates = [gate(), gate(), gate()];
  send.mockImplementation(() => gates[send.mock.calls.length - 1].passed);
  for (const [id, thread] of [
    ['1', 'a'],
    ['2', 'b'],
    ['3', 'a'],
  ]) {
    outbox.enqueue(message(id, thread));
    loop.poke();
  }
  for (const sent of [1, 2, 3]) {
    await vi.advanceTimersByTimeAsync(10);
    expect(send.mock.calls.map(([{ id }]) => id)).toEqual(['1', '2', '3'].slice(0, sent));
    gates[sent - 1].open();
  }
  await vi.advanceTimersByTimeAsync(0);
  expect(outbox.all()).toEqual([]);
  expect(stored).toBe('[]');
});

test('an outage is retried ever more slowly, eight times in all, then the next one is sent', async () => {
  const times: number[] = [];
  const began = Date.now();
  send.mockImplementation(async ({ id }) => {
    if (id === 'next') return;
    times.push((Date.now() - began) / 1000);
    throw new ApiError(503);
  });
  outbox.enqueue(message('first'));
  outbox.enqueue(message('next'));
  await loop.now();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(times).toEqual([0, 2, 7, 22, 52, 112, 172, 232]);
  expect(states()).toEqual([['first', 'failed', 'unsent']]);

  send.mockResolvedValue(null);
  outbox.requeue('first');
  loop.poke();
  await vi.advanceTimersByTimeAsync(0);
  expect(outbox.all()).toEqual([]);
});

test('the service may ask for a longer wait; coming back to the app cuts it short', async () => {
  send.mockRejectedValueOnce(new ApiError(503, { retryAfterSec: 120 })).mockResolvedValue(null);
  outbox.enqueue(message('1'));
  await loop.now();
  outbox.enqueue(message('2'));
  loop.poke();
  await vi.advanceTimersByTimeAsync(119_000);
  expect(send).toHaveBeenCalledTimes(1);
  await loop.now();
  expect(outbox.all()).toEqual([]);
});

test.each([
  [new ApiError(422, { code: 'tone_check' }), 'tone_check'],
  [new ApiError(404), 'http_404'],
])('%s fails the message at once and holds back nobody', async (error, code) => {
  send.mockRejectedValueOnce(error).mockResolvedValue(null);
  outbox.enqueue(message('1'));
  outbox.enqueue(message('2'));
  await loop.now();
  expect(states()).toEqual([['1', 'failed', code]]);
});

test('a message refused for a lapsed sign-in waits for the next', async () => {
  send.mockRejectedValue(new ApiError(401));
  outbox.enqueue(message('1'));
  await loop.now();
  expect(states()).toEqual([['1', 'queued', undefined]]);
});

test('being offline costs no tries', async () => {
  send.mockImplementation(async () => {
    online = false;
    throw new NetworkError('offline');
  });
  outbox.enqueue(message('1'));
  await loop.now();
  expect(outbox.all()[0].tries).toBeUndefined();
  expect(loop.waiting()).toBe(false);
  await loop.now();
  expect(send).toHaveBeenCalledTimes(1);
});

test('in the background no retry is started', async () => {
  send.mockImplementation(async () => {
    foreground = false;
    throw new ApiError(500);
  });
  outbox.enqueue(message('1'));
  await loop.now();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(send).toHaveBeenCalledTimes(1);
});

test('a message removed while it fails to go out stays removed', async () => {
  send.mockImplementation(async ({ id }) => {
    outbox.remove(id);
    throw new ApiError(500);
  });
  outbox.enqueue(message('1'));
  await loop.now();
  expect(outbox.all()).toEqual([]);
  expect(loop.waiting()).toBe(false);
});

test('a message put back keeps its place, one written anew goes to the end', () => {
  for (const id of ['1', '2', '3']) outbox.enqueue(message(id, id === '3' ? 'other' : 't'));
  outbox.failThread('t', 'thread_ended');
  outbox.requeue('1');
  outbox.enqueue(message('2'));
  expect(states()).toEqual([
    ['1', 'queued', undefined],
    ['3', 'queued', undefined],
    ['2', 'queued', undefined],
  ]);
});

test('the list survives a restart, and rubbish in the store does not matter', () => {
  outbox.enqueue(message('1'));
  expect(open().all()).toEqual(outbox.all());
  for (const text of ['', 'x', '{"a":1}', 'null']) {
    stored = text;
    expect(open().all()).toEqual([]);
  }
});

test('the list stays the same object until something changes', () => {
  outbox.enqueue(message('1'));
  const before = outbox.all();
  outbox.settle('unknown');
  outbox.resetTries();
  outbox.failThread('other', 'thread_ended');
  expect(outbox.all()).toBe(before);
});
