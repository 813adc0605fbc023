import { expect, test } from 'vitest';

import { pageDots, periodLabel } from './period';

test.each([
  ['week', '2026-03-21', '2026-03-27', '۱ تا ۷ فروردین', 'Farvardin 1–7 · Mar 21–27'],
  ['week', '2026-04-18', '2026-04-24', '۲۹ فروردین تا ۴ اردیبهشت', 'Farvardin 29–Ordibehesht 4 · Apr 18–24'],
  ['week', '2026-12-30', '2027-01-05', '۹ تا ۱۵ دی', 'Dey 9–15 · Dec 30–Jan 5'],
  ['month', '2026-03-21', '2026-04-20', 'فروردین ۱۴۰۵', 'Farvardin 1405 · Mar 21–Apr 20'],
  // By the date as written: in Tehran the next day has begun.
  ['week', '2026-03-20T20:30:00Z', '2026-03-20T20:30:00Z', '۲۹ تا ۲۹ اسفند', 'Esfand 29–29 · Mar 20–20'],
] as const)('a %s from %s to %s', (kind, startsAt, endsAt, fa, en) => {
  const period = { kind, startsAt, endsAt };
  expect([periodLabel(period, 'fa'), periodLabel(period, 'en')]).toEqual([fa, en]);
});

test.each([
  [0, 0, 1, 0],
  [0, 1, 1, 0],
  [2, 3, 3, 2],
  [7, 3, 3, 2],
  [-1, 3, 3, 0],
  [11, 12, 5, 4],
  [10, 12, 5, 3],
  [7, 12, 5, 0],
  [0, 52, 5, 0],
])('period %i of %i has %i dots with number %i lit', (index, count, total, active) => {
  expect(pageDots(index, count)).toEqual({ total, active });
});
