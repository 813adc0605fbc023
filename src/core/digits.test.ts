import { expect, test } from 'vitest';

import { digits, latinDigits } from './digits';

test('typed digits of either script become Latin, the rest passes', () => {
  expect(latinDigits('+۰۱۲۳۴۵۶۷۸۹ ٠١٢٣٤٥٦٧٨٩ a')).toBe('+0123456789 0123456789 a');
});

test('digits follow the language', () => {
  expect(digits(1.5, 'fa')).toBe('۱.۵');
  expect(digits('0912', 'fa')).toBe('۰۹۱۲');
  expect(digits('۱۲', 'en')).toBe('۱۲');
});
