import { expect, test } from 'vitest';

import {
  ageOn,
  birthMonthName,
  daysInMonth,
  formatDate,
  fromJalali,
  isoDate,
  parseIsoDate,
  tehranDate,
  toJalali,
} from './dates';

test.each([
  ['2024-03-04T20:29:59Z', '2024-03-04'],
  ['2024-03-04T20:30:00Z', '2024-03-05'],
  ['2024-07-04T20:29:59Z', '2024-07-04'],
  ['2024-07-04T20:30:00Z', '2024-07-05'],
  ['2023-12-31T23:00:00Z', '2024-01-01'],
])('%s is %s in Tehran', (instant, day) => {
  expect(isoDate(tehranDate(new Date(instant)))).toBe(day);
});

test.each([
  ['2024-03-19', '1402-12-29'],
  ['2024-03-20', '1403-01-01'],
  ['2025-03-20', '1403-12-30'],
  ['2025-03-21', '1404-01-01'],
  ['1979-02-11', '1357-11-22'],
])('%s is %s in the Jalali calendar, and back', (gregorian, jalali) => {
  expect(isoDate(toJalali(parseIsoDate(gregorian)))).toBe(jalali);
  expect(isoDate(fromJalali(parseIsoDate(jalali)))).toBe(gregorian);
});

test('leap years decide the length of the last Jalali month and of February', () => {
  expect([1402, 1403].map((year) => daysInMonth('fa', year, 12))).toEqual([29, 30]);
  expect([2023, 2024].map((year) => daysInMonth('en', year, 2))).toEqual([28, 29]);
});

test('dates in words', () => {
  const date = { y: 2024, m: 3, d: 5 };
  expect(formatDate(date, 'en')).toBe('Mar 5, 2024');
  expect(formatDate(date, 'en', { longMonth: true })).toBe('March 5, 2024');
  expect(formatDate(date, 'en', { year: false })).toBe('5 Mar');
  expect(formatDate(date, 'fa')).toBe('۱۵ اسفند ۱۴۰۲');
  expect(formatDate(date, 'fa', { year: false })).toBe('۱۵ اسفند');
  expect(birthMonthName({ y: 1995, m: 7, d: 10 }, 'fa')).toBe('تیر');
});

test.each([
  ['2000-03-05', '2024-03-04', 23],
  ['2000-03-05', '2024-03-05', 24],
  ['2000-02-29', '2023-02-28', 22],
  ['2000-02-29', '2023-03-01', 23],
  ['2000-12-31', '2024-01-01', 23],
])('born %s, on %s: %d years', (birth, day, age) => {
  expect(ageOn(parseIsoDate(birth), parseIsoDate(day))).toBe(age);
});

test('a timestamp gives the date as written', () => {
  expect(parseIsoDate('2024-03-05T22:30:00Z')).toEqual({ y: 2024, m: 3, d: 5 });
});
