import { expect, test } from 'vitest';

import { ageOf, pickOfSaved, settle, toGregorian, yearRange } from './birth-date';

const { parse } = Date;

test.each([
  ['en', { month: 4, day: 31, year: null }, null],
  ['en', { month: 2, day: 29, year: null }, 29],
  ['en', { month: 2, day: 29, year: 2001 }, null],
  ['en', { month: 2, day: 29, year: 2000 }, 29],
  ['en', { month: null, day: 31, year: 2001 }, 31],
  ['fa', { month: null, day: 31, year: null }, null],
  ['fa', { month: 6, day: 31, year: null }, 31],
  ['fa', { month: 12, day: 30, year: null }, 30],
  ['fa', { month: 12, day: 30, year: 1376 }, null],
  ['fa', { month: 12, day: 30, year: 1375 }, 30],
] as const)('%s %j keeps the day %s', (lang, pick, day) => {
  expect(settle(lang, pick).day).toBe(day);
});

test('the youngest year follows the day in Tehran', () => {
  expect(yearRange('en', parse('2025-12-31T20:00Z')).last).toBe(2007);
  expect(yearRange('en', parse('2025-12-31T21:00Z'))).toEqual({ first: 1921, last: 2008, start: 1996 });
  // The Persian year begins on 21 March.
  expect(yearRange('fa', parse('2025-03-20T12:00Z')).last).toBe(1385);
  expect(yearRange('fa', parse('2025-03-21T12:00Z'))).toEqual({ first: 1300, last: 1386, start: 1374 });
});

test('a year of age is complete on the birthday', () => {
  const born = { year: 1386, month: 10, day: 5 };
  expect(toGregorian('fa', born)).toEqual({ y: 2007, m: 12, d: 26 });
  expect(ageOf('fa', born, parse('2025-12-25T12:00Z'))).toBe(17);
  expect(ageOf('fa', born, parse('2025-12-26T12:00Z'))).toBe(18);
});

test('a saved date comes back in the calendar of the language', () => {
  expect(pickOfSaved('fa', '1996-10-06')).toEqual({ year: 1375, month: 7, day: 15 });
  expect(pickOfSaved('en', '1996-10-06')).toEqual({ year: 1996, month: 10, day: 6 });
});
