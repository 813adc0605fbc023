import { expect, test, vi } from 'vitest';

import { NetworkError } from '@/core/errors';

import { sendingOnce } from './send-once';

test('what arrived although its answer was lost is found before it is sent again', async () => {
  const desk: string[] = [];
  let line: 'lost' | 'good' = 'lost';
  const fail = () => {
    throw new NetworkError('offline');
  };
  const send = vi.fn(async (_key: string) => {
    desk.push('Hello');
    return line === 'lost' ? fail() : 'sent';
  });
  const find = async () => (line === 'lost' ? fail() : desk.length ? 'found' : undefined);
  const deliver = sendingOnce<string>();

  await expect(deliver('Hello', { send, find })).rejects.toThrow(NetworkError);
  line = 'good';
  // Asked as it stood before the first try.
  expect(await deliver('Hello', { send, find: async () => undefined })).toBe('found');
  expect(desk).toHaveLength(1);

  expect(await deliver('Hello', { send, find })).toBe('sent');
  expect(send.mock.calls[1][0]).not.toBe(send.mock.calls[0][0]);
});
