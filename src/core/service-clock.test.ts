import { beforeEach, expect, test, vi } from 'vitest';

const NOON = Date.parse('2026-06-10T12:00:00Z');
const HOUR = 3_600_000;

let clock: typeof import('./service-clock');

beforeEach(async () => {
  vi.resetModules();
  clock = await import('./service-clock');
  vi.useFakeTimers({ now: NOON });
  return () => vi.useRealTimers();
});

/** `written` by the service's clock, after so long on the way there and before so long on the way back. */
function answer(written: number, there = 0, back = 0): void {
  const askedAt = Date.now();
  vi.setSystemTime(askedAt + there + back);
  clock.setServiceClock(new Date(written).toUTCString(), askedAt);
}

test.each([
  ['an hour slow', HOUR],
  ['ten minutes fast', -HOUR / 6],
  ['a day fast', -24 * HOUR],
])('on a phone that is %s the service’s time is known to a second, also once it is set right', (_, ahead) => {
  answer(NOON + ahead + 400, 400, 300);
  expect(Math.abs(clock.serviceNow() - Date.now() - ahead)).toBeLessThanOrEqual(1_000);
  answer(Date.now());
  expect(Math.abs(clock.serviceNow() - Date.now())).toBeLessThanOrEqual(1_000);
});

test('a right clock is left alone, however slow the line is and whatever stands in the place of a date', () => {
  answer(NOON + 300, 300, 14_000);
  answer(NOON + 20_900, 6_600);
  for (const date of [null, '', 'soon']) clock.setServiceClock(date, 0);
  expect(clock.serviceNow()).toBe(Date.now());
});
