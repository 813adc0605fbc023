import { expect, test } from 'vitest';

import { editNational } from './phone-input';

test.each([
  ['typed on', '912 3454', '912 345', '9123454'],
  ['typed with its zero', '0', '', ''],
  ['a digit too many', '912 345 67890', '912 345 6789', '9123456789'],
  ['pasted into an empty field', '+98 912 345 6789', '', '9123456789'],
  ['pasted out of a message', 'شماره‌م: ۰۹۱۲ ۳۴۵ ۶۷۸۹', '', '9123456789'],
  ['pasted behind a beginning', '912+98 912 345 6789', '912', '9123456789'],
  ['pasted behind another number', '912 345 67890935-111-2233', '912 345 6789', '9351112233'],
  ['pasted as 0098 behind a beginning', '9100989123456789', '91', '9123456789'],
])('%s', (_, text, before, national) => {
  expect(editNational(text, before)).toBe(national);
});
