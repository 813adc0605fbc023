import { expect, test } from 'vitest';

import { clockTime, dayLabel, duration, hitTime, spokenHour } from './time-labels';

const now = new Date(2025, 2, 25, 0, 30);

test.each([
  [new Date(2025, 2, 26), 'en', 'Today'],
  [new Date(2025, 2, 24, 23, 59), 'en', 'Yesterday'],
  [new Date(2025, 2, 19), 'en', 'Wednesday'],
  [new Date(2025, 2, 18), 'en', '18 Mar'],
  [new Date(2024, 11, 31), 'en', 'Dec 31, 2024'],
  // A week ago, but before Nowruz.
  [new Date(2025, 2, 18), 'fa', '۲۸ اسفند ۱۴۰۳'],
] as const)('%s is, in %s, %s', (time, lang, label) => {
  expect(dayLabel(time, now, lang)).toBe(label);
});

test('a hit shows its clock today and its day before', () => {
  expect(hitTime(new Date(2025, 2, 25, 0, 5), now, 'en')).toBe('00:05');
  expect(hitTime(new Date(2025, 2, 24, 9, 5), now, 'en')).toBe('Yesterday');
  expect(clockTime(new Date(2025, 2, 24, 9, 5), 'fa')).toBe('۰۹:۰۵');
});

test.each([
  [-5, false, '0:00'],
  [75.9, false, '1:15'],
  [3600, false, '60:00'],
  [65, true, '01:05'],
])('%d seconds', (seconds, padded, label) => {
  expect(duration(seconds, 'en', padded)).toBe(label);
});

test.each([
  [0, 30, '12:30 am', '۱۲:۳۰ شب'],
  [3, 0, '3 am', '۳ صبح'],
  [9, 5, '9:05 am', '۹:۰۵ صبح'],
  [12, 15, '12:15 pm', '۱۲:۱۵ ظهر'],
  [15, 59, '3:59 pm', '۳:۵۹ بعدازظهر'],
  [17, 30, '5:30 pm', '۵:۳۰ عصر'],
  [19, 30, '7:30 pm', '۷:۳۰ شب'],
])('says %i:%i as %s and %s', (hour, minute, en, fa) => {
  expect(spokenHour(hour, minute, 'en')).toBe(en);
  expect(spokenHour(hour, minute, 'fa')).toBe(fa);
});
