import { expect, test } from 'vitest';

import { editNational, groupNational, nationalDigits, phoneFault } from '@/core/phone';

import { editPhone } from './phone-entry';

test.each([
  ['09123456789', null],
  ['989123456789', null],
  ['00989123456789', null],
  ['+98 912 345 6789', null],
  ['+98 0912 345 6789', null],
  ['+90 532 123 45 67', 'errors.foreign_phone'],
  ['0090 532 123 45 67', 'errors.invalid_phone'],
  ['91234567890', 'errors.invalid_phone'],
])('%s typed key by key is the same in both kinds of field', (keys, fault) => {
  const withCode = nationalDigits([...keys].reduce((shown, key) => editPhone(shown + key, shown), '+98 '));
  const plain = [...keys].reduce(
    (had, key) => editNational(groupNational(had) + key, groupNational(had)),
    '',
  );
  expect(plain).toBe(withCode);
  expect(phoneFault(plain)).toBe(fault);
  if (!fault) expect(plain).toBe('9123456789');
});

test.each([
  ['typing a leading zero', '+98 0', '+98 ', '+98 '],
  ['typing in front of the prefix', '9+98 ', '+98 ', '+98 9'],
  ['typing on', '+98 912 3454', '+98 912 345', '+98 912 345 4'],
  ['deleting into the prefix', '+98', '+98 ', '+98 '],
  ['pasting 98…', '+98 989123456789', '+98 ', '+98 912 345 6789'],
  ['pasting 0098…', '+98 0098 912 345 6789', '+98 ', '+98 912 345 6789'],
  ['pasting over a beginning', '+98 91209351112233', '+98 912', '+98 935 111 2233'],
  ['pasting over a whole number', '+98 912 345 6789989351112233', '+98 912 345 6789', '+98 935 111 2233'],
  ['pasting a number from abroad', '+98 0044 20 7946 0958', '+98 ', '+442079460958'],
])('%s', (_, text, before, shown) => {
  expect(editPhone(text, before)).toBe(shown);
});
