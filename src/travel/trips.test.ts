import { expect, test } from 'vitest';

import { daysForPick, lookAgainIn } from './trips';

const trip = (endsAt: string) => ({
  cityId: 1,
  cityName: '',
  cityNameEn: '',
  startedAt: '',
  endsAt,
  applies: true,
});
const NOON_IN_TEHRAN = Date.parse('2026-03-01T08:30:00Z');

test.each([
  ['2026-03-01T20:00:00Z', 1],
  ['2026-03-01T20:30:00Z', 1],
  ['2026-03-03T20:30:00Z', 3],
  ['2026-04-15T08:30:00Z', 30],
  ['no time', 7],
])('a trip until %s lasts %i days', (endsAt, days) => {
  expect(daysForPick(trip(endsAt), 7, NOON_IN_TEHRAN)).toBe(days);
});

test.each([
  ['2026-03-31T08:30:00Z', 86_400_000],
  ['2026-03-01T08:40:00Z', 600_000],
  ['2026-03-01T08:29:00Z', 60_000],
  ['no time', 86_400_000],
])('a trip until %s is looked at again after %i ms', (endsAt, wait) => {
  expect(lookAgainIn(trip(endsAt), NOON_IN_TEHRAN)).toBe(wait);
});
