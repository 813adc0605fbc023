import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { createHoldTimer } from './hold-timer';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('waits under a finger and goes on with what was left, whatever the clock of the phone does', () => {
  const end = vi.fn();
  const timer = createHoldTimer();
  timer.start(end, 3000);
  vi.advanceTimersByTime(1000);
  timer.pause();
  vi.advanceTimersByTime(10_000);
  vi.setSystemTime(0);
  expect(timer.resume()).toBe(2000);
  vi.advanceTimersByTime(1999);
  expect(end).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(end).toHaveBeenCalledOnce();
});

it('has no end of its own without a time, not even after a touch', () => {
  const end = vi.fn();
  const timer = createHoldTimer();
  timer.start(end, null);
  timer.pause();
  timer.resume();
  vi.advanceTimersByTime(1e9);
  expect(end).not.toHaveBeenCalled();
});

it.each(['leave', 'stop'] as const)('is not armed again by a finger that lifts after %s', (over) => {
  const end = vi.fn();
  const timer = createHoldTimer();
  timer.start(end, 3000);
  timer.pause();
  timer[over]();
  timer.resume();
  vi.advanceTimersByTime(1e6);
  expect(end).not.toHaveBeenCalled();
});
