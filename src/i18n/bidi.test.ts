import { expect, test } from 'vitest';

import { firstStrong, keepSigns, pinDirection } from './bidi';

test.each([
  ['123 سلام', 'rtl'],
  ['«hello» سلام', 'ltr'],
  ['۱۲۳', null],
  ['٬٫،', null],
  ['؟', 'rtl'],
  ['\u064b', null],
  ['😀 été', 'ltr'],
  ['Привет', 'ltr'],
  ['', null],
])('the first letter with a direction in %j is %s', (text, dir) => {
  expect(firstStrong(text)).toBe(dir);
});

test.each([
  ['hello', 'rtl', '\u200fhello'],
  ['سلام', 'ltr', '\u200eسلام'],
  ['123', 'rtl', '\u200f123'],
  ['123', 'ltr', '123'],
  ['سلام hello', 'rtl', 'سلام hello'],
  ['\u2068سارا\u2069 (۲۵)', 'rtl', '\u200f\u2068سارا\u2069 (۲۵)'],
  ['\u2068Sara\u2069 سلام', 'ltr', '\u200e\u2068Sara\u2069 سلام'],
  ['سلام \u2068Sara\u2069', 'rtl', 'سلام \u2068Sara\u2069'],
] as const)('%j laid out %s', (text, dir, pinned) => {
  expect(pinDirection(text, dir)).toBe(pinned);
});

test.each([
  ['+۱۰٬۰۰۰ امتیاز', '[+۱۰٬۰۰۰] امتیاز'],
  ['انجام شد · +\u2068۵۰\u2069', 'انجام شد · [+\u2068۵۰]]'],
  ['امروز (−۲٫۵)', 'امروز ([−۲٫۵])'],
  ['۱۸-۲۵ و ۱۰۰+', '۱۸-۲۵ و ۱۰۰+'],
  ['\u2066+98 912\u2069', '[+98 912]'],
])('a sign stays with its number: %j', (text, kept) => {
  const once = keepSigns(text);
  expect(once.replaceAll('\u2066', '[').replaceAll('\u2069', ']')).toBe(kept);
  expect(keepSigns(once)).toBe(once);
});
