import { expect, test } from 'vitest';

import { formatClock, formatNumber } from './numbers';

test.each([
  [1234567, 'en', 0, '1,234,567'],
  [1234567, 'fa', 0, '۱٬۲۳۴٬۵۶۷'],
  [999, 'en', 0, '999'],
  [-1500, 'en', 0, '\u22121,500'],
  [2.5, 'fa', 1, '۲٫۵'],
  [1234.5, 'en', 3, '1,234.500'],
  [-0.4, 'en', 0, '\u22120'],
  [0, 'fa', 0, '۰'],
] as const)('%d in %s with %d decimals', (value, lang, decimals, text) => {
  expect(formatNumber(value, lang, decimals)).toBe(text);
});

test.each([
  [-3, '0:00'],
  [59.4, '0:59'],
  [59.5, '1:00'],
  [75, '1:15'],
  [3600, '60:00'],
])('%d seconds on the clock', (seconds, text) => {
  expect(formatClock(seconds, 'en')).toBe(text);
});

test('the clock has Persian digits in Persian', () => {
  expect(formatClock(75, 'fa')).toBe('۱:۱۵');
});
