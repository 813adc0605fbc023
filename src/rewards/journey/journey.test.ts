import { expect, it } from 'vitest';

import type { LedgerEntry } from '@/core/wire/points';

import { arc, degreesFor, paceDays, pointAt } from './journey';

it('leads over the top to the gift, and never past it', () => {
  expect([0, 50, 100, 250].map((balance) => degreesFor(balance, 100))).toEqual([200, 270, 340, 340]);
  expect(degreesFor(0, 0)).toBe(200);
  expect(pointAt(270)).toEqual({ x: expect.closeTo(150), y: expect.closeTo(34) });
  expect(arc(270)).toBe('M31.60 116.91 A126 126 0 0 1 150.00 34.00');
});

const NOW = Date.parse('2025-03-10T12:00:00Z');
const day = (daysAgo: number, lifetimeDelta: number, change: Partial<LedgerEntry> = {}): LedgerEntry => ({
  id: `${daysAgo}`,
  type: 'EARN',
  state: 'locked',
  lifetimeDelta,
  availableDelta: lifetimeDelta,
  day: '2025-03-01',
  at: new Date(NOW - daysAgo * 86_400_000).toISOString(),
  ...change,
});

it.each<[string, LedgerEntry[], number, number | null]>([
  ['the mean of the days that earned', [day(1, 100), day(8, 300)], 1_000, 5],
  ['only days of the last week', [day(1, 100), day(9, 9_000)], 1_000, 10],
  ['at least one day', [day(1, 200)], 1_990, 1],
  ['nothing from older days', [day(9, 100)], 1_000, null],
  [
    'nothing from gifts, refused days and what is still open',
    [
      day(1, 500, { type: 'ADMIN_AWARD' }),
      day(1, 0, { state: 'pending', pending: 90 }),
      day(1, 9, { at: '?' }),
    ],
    1_000,
    null,
  ],
  ['nothing more at the goal', [day(1, 100)], 2_000, null],
])('the pace goes by %s', (_, entries, available, days) => {
  expect(paceDays(entries, available, 2_000, NOW)).toBe(days);
});
