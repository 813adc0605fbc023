import { expect, test } from 'vitest';

import { isFileAddress } from './data-file';
import { putBack, takeOut } from './unsent-text';

test.each([
  ['https://api.quorel.app/v1/exports/x', false, true],
  ['http://127.0.0.1:4100/v1/exports/x', true, true],
  ['http://127.0.0.1:4100/v1/exports/x', false, false],
  ['http://127.0.0.1.example.com/x', true, false],
  ['http://localhost@example.com/x', true, false],
  ['intent://scan/#Intent;end', true, false],
  ['javascript:alert(1)', true, false],
  [' https://api.quorel.app', true, false],
])('a data file at %s, in development: %s', (address, dev, opened) => {
  expect(isFileAddress(address, dev)).toBe(opened);
});

test.each([
  ['', 'Hello', 'Hello', ''],
  ['and more', 'Hello', 'Hello\nand more', 'and more'],
])('with "%s" typed since, a failed reply comes back and can go again', (typed, unsent, back, left) => {
  expect(putBack(typed, unsent)).toBe(back);
  expect(takeOut(back, unsent)).toBe(left);
});
