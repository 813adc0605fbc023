import { expect, test } from 'vitest';

import { editPhone, phoneComplete, phoneForRequest, readPhone, showPhone } from './phone-entry';

test.each([
  ['۰۹۱۲۳۴۵۶۷۸۹', '+98 912 345 6789', '09123456789'],
  ['+98 912 345 67890', '+98 912 345 6789', '09123456789'],
  ['0098-912-345-6789', '+98 912 345 6789', '09123456789'],
  ['9891234567', '+98 989 123 4567', '09891234567'],
  ['+98 912 345', '+98 912 345', null],
  ['+98', '+98 ', null],
  ['0912 +44 20 7946 0958', '+442079460958', '+442079460958'],
  ['0044 1234', '+441234', null],
  ['+44123456789012345678', '+441234567890123', '+441234567890123'],
])('%s is read as %s', (text, shown, sent) => {
  const phone = readPhone(text);
  expect(showPhone(phone)).toBe(shown);
  expect(phoneComplete(phone) ? phoneForRequest(phone) : null).toBe(sent);
});

test.each([
  ['typing a leading zero', '+98 0', '+98 ', '+98 '],
  ['typing in front of the prefix', '9+98 ', '+98 ', '+98 9'],
  ['typing on', '+98 912 3454', '+98 912 345', '+98 912 345 4'],
  ['typing a digit too many', '+98 989 123 45678', '+98 989 123 4567', '+98 989 123 4567'],
  ['deleting into the prefix', '+98', '+98 ', '+98 '],
  ['pasting 98…', '+98 989123456789', '+98 ', '+98 912 345 6789'],
  ['pasting 0098…', '+98 0098 912 345 6789', '+98 ', '+98 912 345 6789'],
  ['pasting over a beginning', '+98 91209351112233', '+98 912', '+98 935 111 2233'],
  ['pasting over a whole number', '+98 912 345 6789989351112233', '+98 912 345 6789', '+98 935 111 2233'],
  ['pasting a number from abroad', '+98 0044 20 7946 0958', '+98 ', '+442079460958'],
])('%s', (_, text, before, shown) => {
  expect(editPhone(text, before)).toBe(shown);
});
