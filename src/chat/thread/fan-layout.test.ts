import { expect, test } from 'vitest';

import { fanOrigin } from './fan-layout';

test.each([
  ['at the bubble', { x: 16, y: 500, width: 100 }, false, { start: 16, top: 500 }],
  ['at its right edge in Persian', { x: 16, y: 500, width: 280 }, true, { start: 64, top: 500 }],
  [
    'further in and below the header, for a short bubble near the top',
    { x: 16, y: 90, width: 80 },
    true,
    { start: 138, top: 312 },
  ],
])('the fan begins %s', (_, bubble, rtl, origin) => {
  expect(fanOrigin(bubble, { width: 360, top: 24, rtl })).toEqual(origin);
});
