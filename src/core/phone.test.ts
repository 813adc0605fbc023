import { expect, test } from 'vitest';

import { editNational, groupNational, isMobile, maskNational, nationalDigits, requestPhone } from './phone';

test.each([
  ['0912 345 6789', '9123456789'],
  ['+98 (912) 345-6789', '9123456789'],
  ['00989123456789', '9123456789'],
  ['+9809123456789', '9123456789'],
  ['989123456789', '9123456789'],
  ['۰۹۱۲۳۴۵۶۷۸۹', '9123456789'],
  ['٠٩١٢٣٤٥٦٧٨٩', '9123456789'],
  ['98912', '98912'],
  ['9812345678', '9812345678'],
  ['0912345678999', '912345678999'],
  ['+90 532 123 45 67', '+905321234567'],
  ['0090 532 123 45 67', '+905321234567'],
  ['90 532 123 45 67', '905321234567'],
  ['0912 +44 20 7946 0958', '+442079460958'],
  ['', ''],
])('%j typed is %j', (typed, national) => {
  expect(nationalDigits(typed)).toBe(national);
});

test.each([
  ['typed on', '912 3454', '912 345', '9123454'],
  ['typed with its zero', '0', '', ''],
  ['a digit too many', '912 345 67890', '912 345 6789', '91234567890'],
  ['pasted from abroad behind a beginning', '9120090 532 123 45 67', '912', '+905321234567'],
  ['pasted into an empty field', '+98 912 345 6789', '', '9123456789'],
  ['pasted out of a message', 'شماره‌م: ۰۹۱۲ ۳۴۵ ۶۷۸۹', '', '9123456789'],
  ['pasted behind a beginning', '912+98 912 345 6789', '912', '9123456789'],
  ['pasted behind another number', '912 345 67890935-111-2233', '912 345 6789', '9351112233'],
  ['pasted as 0098 behind a beginning', '9100989123456789', '91', '9123456789'],
])('%s', (_, text, before, national) => {
  expect(editNational(text, before)).toBe(national);
});

test('forms of a number', () => {
  expect(['9123456789', '8123456789', '912345678'].map(isMobile)).toEqual([true, false, false]);
  expect(['9123456789', '9123', ''].map(groupNational)).toEqual(['912 345 6789', '912 3', '']);
  expect(maskNational('9123456789')).toBe('+98 912 \u2022\u2022\u2022 6789');
  expect(requestPhone('9123456789')).toBe('09123456789');
});
