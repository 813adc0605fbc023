import { expect, test } from 'vitest';

import { formatHour, maintenanceTime } from './system-status';

test.each([
  [0, 0, '12 am', '۱۲ صبح'],
  [9, 5, '9:05 am', '۹:۰۵ صبح'],
  [12, 15, '12:15 pm', '۱۲:۱۵ ظهر'],
  [15, 59, '3:59 pm', '۳:۵۹ بعدازظهر'],
  [16, 0, '4 pm', '۴ عصر'],
  [19, 30, '7:30 pm', '۷:۳۰ شب'],
])('%i:%i', (hour, minute, en, fa) => {
  expect(formatHour(hour, minute, 'en')).toBe(en);
  expect(formatHour(hour, minute, 'fa')).toBe(fa);
});

test('a maintenance without a readable end names no time', () => {
  for (const until of [undefined, null, '', 'soon']) expect(maintenanceTime(until, 'en')).toBeNull();
});
