import { expect, test } from 'vitest';

import { barHeight, secondsOf } from './levels';

test('a take is rounded before it is judged', () => {
  expect([2499, 2500, 17_400, 30_600].map(secondsOf)).toEqual([null, 3, 17, 30]);
});

test('a bar grows with the level, within its limits', () => {
  expect([null, -160, -55, -30, -5, 0].map(barHeight)).toEqual([6, 6, 6, 19, 32, 32]);
});
