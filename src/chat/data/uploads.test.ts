import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';

import { gate } from '@/core/test-service';

import { message } from './test-messages';

const { upload, files } = vi.hoisted(() => ({ upload: vi.fn(), files: new Set<string>() }));
vi.mock('@/core/upload', () => ({ upload }));
vi.mock('@/platform/storage/files', () => ({
  keepFile: async (_uri: string, name: string) => void files.add(name),
  keptFileUri: async (name: string) => (files.has(name) ? `kept:${name}` : null),
  dropFile: async (name: string) => void files.delete(name),
  dropAllFiles: async () => files.clear(),
}));

const { onlineManager } = await import('@tanstack/react-query');
const { ApiError, NetworkError } = await import('@/core/errors');
const { forgetMember, memberLeft, nameMember } = await import('@/core/member');
const { initOffline, outbox, setOutboxSender } = await import('@/core/chat/outbox');
const { deliverUploads, noUploadAhead, removeUpload, sendMedia, useUploads } = await import('./uploads');

const send = (uri: string) => sendMedia('t', { kind: 'image', uri, width: 1, height: 1 });
const states = () => useUploads.getState().pending.map(({ uri, state }) => `${uri} ${state}`);
const sent = () => upload.mock.calls.map(([, { file }]) => file.uri);
const hang = (_path: string, { signal }: { signal: AbortSignal }) =>
  new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));

beforeEach(() => {
  forgetMember();
  nameMember('sara');
  upload.mockReset().mockResolvedValue(message(1));
  return deliverUploads();
});

test('a lost connection holds back those behind, and its return sends all in order under their ids', async () => {
  const lost = gate();
  upload.mockImplementationOnce(() => lost.passed.then(() => Promise.reject(new NetworkError('offline'))));
  send('a');
  send('b');
  onlineManager.setOnline(false);
  lost.open();
  await vi.waitFor(() => expect(states()).toEqual(['a failed', 'b failed']));

  onlineManager.setOnline(true);
  await vi.waitFor(() => expect(states()).toEqual([]));
  expect(sent()).toEqual(['a', 'a', 'b']);
  expect(upload.mock.calls[1][1].fields).toEqual(upload.mock.calls[0][1].fields);
  expect(files.size).toBe(0);
});

test('texts and uploads keep their order over an outage, and hold up no other conversation', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  onTestFinished(initOffline());
  const arrived: string[] = [];
  const slow = gate();
  setOutboxSender(async ({ body }) => arrived.push(body), noUploadAhead);
  upload.mockRejectedValueOnce(new NetworkError('offline'));
  upload.mockImplementationOnce(() => slow.passed.then(() => void arrived.push('photo')));
  const write = (body: string, threadId = 't') => outbox.enqueue({ id: body, threadId, body });

  await new Promise((resolve) => setTimeout(resolve));
  onlineManager.setOnline(false);
  write('look');
  send('photo');
  vi.advanceTimersByTime(1);
  write('well?');
  write('elsewhere', 'other');
  await vi.waitFor(() => expect(states()).toEqual(['photo failed']));

  onlineManager.setOnline(true);
  await vi.waitFor(() => expect(arrived).toEqual(['look', 'elsewhere']));
  slow.open();
  await vi.waitFor(() => expect(arrived).toEqual(['look', 'elsewhere', 'photo', 'well?']));
});

test('one that is cancelled or refused lets the next go, and is not sent again by itself', async () => {
  upload.mockImplementationOnce(hang).mockRejectedValueOnce(new ApiError(413));
  ['a', 'b', 'c'].forEach(send);
  removeUpload(useUploads.getState().pending[0].clientId);
  await vi.waitFor(() => expect(states()).toEqual(['b failed']));
  onlineManager.setOnline(false);
  onlineManager.setOnline(true);
  expect(sent()).toEqual(['a', 'b', 'c']);
});

test.each([
  ['sara', ['a', 'a']],
  ['mina', ['a']],
])('after a lapsed sign-in %s signs in', async (next, expected) => {
  upload.mockImplementationOnce(hang);
  send('a');
  memberLeft();
  await new Promise((resolve) => setTimeout(resolve));
  nameMember(next);
  deliverUploads()();
  await vi.waitFor(() => expect([states(), files.size]).toEqual([[], 0]));
  expect(sent()).toEqual(expected);
});
