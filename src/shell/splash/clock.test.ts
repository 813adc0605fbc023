import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { startSplashClock } from './clock';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const answer = (on: boolean, ms: number) => () =>
  new Promise<boolean>((resolve) => setTimeout(() => resolve(on), ms));

const cases = [
  { name: 'a screen reader told late', screenReader: answer(true, 2000), doneAt: 2000 },
  { name: 'a screen reader told too late', screenReader: answer(true, 7000), doneAt: 6300 },
  { name: 'a failed question', screenReader: () => Promise.reject(new Error('gone')), doneAt: 6300 },
];

test.each(cases)('$name: done once, after $doneAt ms', async ({ screenReader, doneAt }) => {
  const start = Date.now();
  const done: number[] = [];
  startSplashClock({
    reducedMotion: false,
    screenReader: screenReader(),
    onDone: () => done.push(Date.now() - start),
  });
  await vi.advanceTimersByTimeAsync(20_000);
  expect(done).toHaveLength(1);
  expect(done[0] - doneAt).toBeOneOf([0, 1]);
});

test('a stopped clock stays silent, also when the screen reader is told afterwards', async () => {
  const onDone = vi.fn();
  const stop = startSplashClock({ reducedMotion: false, screenReader: answer(true, 500)(), onDone });
  stop();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(onDone).not.toHaveBeenCalled();
});
