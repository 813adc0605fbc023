import { expect, it } from 'vitest';

import { codeFrom } from './otp-code';

it.each([
  ['۱۲۳ ۴۵۶', '123456'],
  ['٤٥٦-٧٨٩', '456789'],
  ['\u200fکد شما: ۰۱۲۳۴۵', '012345'],
  ['123\u00a0456', '123456'],
  ['1234567', '123456'],
  ['²③ ', ''],
])('finds the code in %j', (raw, code) => {
  expect(codeFrom(raw, 6)).toBe(code);
});
