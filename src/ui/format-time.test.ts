import { expect, it } from 'vitest';

import { clockTime, longDate, tehranClock } from './format-time';

it.each([
  ['2025-03-04T21:00:00Z', '5 Mar 2025', '۱۵ اسفند ۱۴۰۳'],
  ['2025-03-04T20:29:00Z', '4 Mar 2025', '۱۴ اسفند ۱۴۰۳'],
  ['2025-03-21T08:00:00Z', '21 Mar 2025', '۱ فروردین ۱۴۰۴'],
])('gives the day %s is in Tehran', (time, en, fa) => {
  expect(longDate(time, 'en')).toBe(en);
  expect(longDate(time, 'fa')).toBe(fa);
});

it('leaves the year out and reads the phone’s own clock or that of Tehran', () => {
  expect(longDate('2025-03-04T21:00:00Z', 'fa', { year: false })).toBe('۱۵ اسفند');
  const nineFive = new Date(2025, 2, 4, 9, 5).toISOString();
  expect([clockTime(nineFive, 'en'), clockTime(nineFive, 'fa')]).toEqual(['9:05', '۹:۰۵']);
  expect(tehranClock('2025-03-04T21:35:00Z', 'en')).toBe('1:05');
});
