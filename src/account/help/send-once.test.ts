import { beforeEach, expect, test, vi } from 'vitest';

import { ApiError, NetworkError } from '@/core/errors';

import { sendOnce, type Unanswered } from './send-once';

interface Entry {
  text: string;
  key: string;
  at: number;
}

const MINUTE = 60_000;
/** So much later than it is the phone may take the service's clock to be. */
const AHEAD = 900;
let desk: Entry[];
let answers: 'come' | 'get lost' | 'refuse';
/** As it lies on the phone, where it outlasts the app. */
let kept: string;
const prepare = vi.fn(async () => 'Hello');

beforeEach(() => {
  vi.useFakeTimers();
  prepare.mockClear();
  desk = [];
  answers = 'come';
  kept = 'null';
});

function onTheLine<Answer>(answer: Answer): Answer {
  if (answers === 'refuse') throw new ApiError(409, { code: 'attachment_not_found' });
  if (answers === 'get lost') throw new NetworkError('offline');
  return answer;
}

const send = () =>
  sendOnce<string, Entry>(
    {
      content: ['Hello'],
      prepare,
      async send(text, key) {
        const entry = { text, key, at: Date.now() - AHEAD };
        if (answers !== 'refuse') desk.push(entry);
        return onTheLine(entry);
      },
      find: async (text, since) => onTheLine(desk.find((entry) => entry.text === text && entry.at >= since)),
    },
    JSON.parse(kept) as Unanswered | null,
    (unanswered) => (kept = JSON.stringify(unanswered)),
  );

test('what arrived although its answer was lost is found before it is sent again', async () => {
  answers = 'get lost';
  await expect(send()).rejects.toThrow(NetworkError);
  vi.advanceTimersByTime(MINUTE);
  answers = 'come';
  expect(await send()).toBe(desk[0]);
  expect(desk).toHaveLength(1);
  expect(prepare).toHaveBeenCalledTimes(1);
});

test('an older message of the same words is no proof that this one arrived', async () => {
  desk.push({ text: 'Hello', key: 'older', at: Date.now() });
  vi.advanceTimersByTime(MINUTE);
  answers = 'get lost';
  await expect(send()).rejects.toThrow(NetworkError);
  // It never came as far as the service.
  desk.pop();
  answers = 'come';
  expect((await send()).key).toBe((JSON.parse(kept) as Unanswered).key);
  expect(desk.map(({ key }) => key)).toHaveLength(2);
});

test('what was refused is prepared anew', async () => {
  answers = 'refuse';
  await expect(send()).rejects.toThrow(ApiError);
  answers = 'come';
  await send();
  expect(prepare).toHaveBeenCalledTimes(2);
});
