import { expect, test } from 'vitest';

import { parseIsoDate } from '@/i18n/dates';

import { isBirthday } from './is-birthday';

test.each([
  // 20 Khordad falls on 9 or 10 June.
  ['fa', '1996-06-09', '2024-06-09', true],
  ['fa', '1996-06-09', '2025-06-10', true],
  ['fa', '1996-06-09', '2025-06-09', false],
  ['en', '1996-06-09', '2025-06-09', true],
  ['en', '1996-06-09', '2025-06-10', false],
  // 29 February and 30 Esfand exist only in leap years.
  ['en', '2000-02-29', '2025-02-28', true],
  ['en', '2000-02-29', '2028-02-28', false],
  ['fa', '1997-03-20', '2026-03-20', true],
] as const)('in %s, born on %s, %s: %s', (lang, born, day, expected) => {
  expect(isBirthday(parseIsoDate(born), lang, parseIsoDate(day))).toBe(expected);
});
