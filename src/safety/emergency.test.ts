import { expect, test } from 'vitest';

import { dialled, emergencyLines } from './emergency';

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
  [
    'one number among others that is none',
    [
      { key: 'ambulance', number: '*21*0912#' },
      { key: 'police', number: '021-110' },
    ],
    ['115', '021-110'],
  ],
])('the numbers shown for %s', (_, numbers, shown) => {
  expect(emergencyLines(numbers && { country: 'IR', numbers }).map(({ number }) => number)).toEqual(shown);
});

test.each([
  ['021-110', '021110'],
  [' 1 1 0 ', '110'],
  ['۱۱۰', '110'],
  ['+98 (21) 110', '+9821110'],
  ['\u2066۱۲۳\u2069', '123'],
  ['*21*0912#', ''],
  ['110;postd=1', ''],
  ['', ''],
])('for "%s" the phone dials "%s"', (number, expected) => expect(dialled(number)).toBe(expected));
