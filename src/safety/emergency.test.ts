import { expect, test } from 'vitest';

import { emergencyLines } from './emergency';

const BUILT_IN = ['110', '115', '123'];

test.each([
  ['no answer', undefined, BUILT_IN],
  ['an empty list', [], BUILT_IN],
  ['unknown services only', [{ key: 'fire', number: '125' }], BUILT_IN],
  ['a command to the dialler', [{ key: 'police', number: '*21*0912#' }], BUILT_IN],
  [
    'a known service among others',
    [
      { key: 'fire', number: '125' },
      { key: 'police', number: '112' },
    ],
    ['112'],
  ],
])('the numbers shown for %s', (_, numbers, shown) => {
  expect(emergencyLines(numbers && { country: 'IR', numbers }).map(({ number }) => number)).toEqual(shown);
});
