import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';

import { gate } from '@/core/test-service';

import { message } from './test-messages';

const { upload, post, files } = vi.hoisted(() => ({
  upload: vi.fn(),
  post: vi.fn(),
  files: new Set<string>(),
}));
vi.mock('@/core/upload', () => ({ upload }));
vi.mock('@/core/http', () => ({ http: { post } }));
vi.mock('@/platform/storage/files', () => ({
  keepFile: async (_uri: string, name: string) => void files.add(name),
  keptFileUri: async (name: string) => (files.has(name) ? `kept:${name}` : null),
  dropFile: async (name: string) => void files.delete(name),
  dropAllFiles: async () => files.clear(),
}));

const { onlineManager } = await import('@tanstack/react-query');
const { ApiError, NetworkError } = await import('@/core/errors');
const { forgetMember, memberLeft, nameMember } = await import('@/core/member');
const { dropMessage, initOffline, outbox, setOutboxSender } = await import('@/core/chat/outbox');
const { sendMedia } = await import('./uploads');
const { sendQueued } = await import('./send-queued');

const photo = (uri: string) => sendMedia('t', { kind: 'image', uri, width: 1, height: 1 });
const write = (body: string, threadId = 't') => outbox.enqueue({ id: body, threadId, body });
const waiting = () => outbox.all().map(({ body, media, state }) => `${media?.uri ?? body} ${state}`);
const hang = (_path: string, { signal }: { signal: AbortSignal }) =>
  new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));

/** In the order in which the service got them. */
let arrived: string[] = [];
const arrive = (name: string) => {
  arrived.push(name);
  return message(1);
};

beforeEach(() => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  onTestFinished(initOffline());
  memberLeft();
  forgetMember();
  nameMember('sara');
  arrived = [];
  upload.mockReset().mockImplementation(async (_path, { file }) => arrive(file.uri));
  post.mockReset().mockImplementation(async (_path, { body }) => arrive(body));
  setOutboxSender(sendQueued);
});

test.each([
  ['a cut', new NetworkError('offline')],
  ["a gateway's error", new ApiError(502)],
])('after %s a photo goes again by itself, and no later text passes it', async (_, failure) => {
  upload.mockRejectedValueOnce(failure);
  photo('look');
  write('well?');
  write('elsewhere', 'other');
  await vi.advanceTimersByTimeAsync(1_900);
  expect(arrived).toEqual(['elsewhere']);
  await vi.advanceTimersByTimeAsync(200);
  expect(arrived).toEqual(['elsewhere', 'look', 'well?']);
  expect(upload.mock.calls[1][1].fields).toEqual(upload.mock.calls[0][1].fields);
  expect([waiting(), files.size]).toEqual([[], 0]);
});

test('a moment offline changes nothing about the order', async () => {
  const slow = gate();
  post.mockImplementationOnce(async () => {
    await slow.passed;
    throw new NetworkError('offline');
  });
  write('first');
  photo('second');
  write('third');
  onlineManager.setOnline(false);
  slow.open();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(waiting()).toEqual(['first queued', 'second queued', 'third queued']);

  onlineManager.setOnline(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(arrived).toEqual(['first', 'second', 'third']);
});

test('one that is given up or refused lets the next go', async () => {
  upload.mockImplementationOnce(hang).mockRejectedValueOnce(new ApiError(413));
  ['a', 'b', 'c'].forEach(photo);
  await vi.advanceTimersByTimeAsync(0);
  dropMessage(outbox.all()[0].id);
  await vi.advanceTimersByTimeAsync(0);
  expect([waiting(), arrived]).toEqual([['b failed'], ['c']]);
});

test.each([
  ['sara', ['a']],
  ['mina', []],
])('after a lapsed sign-in %s signs in', async (next, expected) => {
  upload.mockImplementationOnce(hang);
  photo('a');
  await vi.advanceTimersByTimeAsync(0);
  memberLeft();
  await vi.advanceTimersByTimeAsync(100_000);
  expect(waiting()).toEqual(['a queued']);
  nameMember(next);
  await vi.advanceTimersByTimeAsync(0);
  expect([arrived, waiting(), files.size]).toEqual([expected, [], 0]);
});

test('what somebody writes before the service has named them is theirs, not that of the member before', async () => {
  post.mockImplementation(async () => {
    throw new NetworkError('offline');
  });
  write('from sara');
  await vi.advanceTimersByTimeAsync(0);
  memberLeft();
  write('from mina');
  nameMember('mina');
  expect(waiting()).toEqual(['from mina queued']);
});
