import { expect, test } from 'vitest';

import { podiumTie } from './podium-tie';

test.each([
  [[1, 1, 3, 4], { place: 1, count: 2, next: 3 }],
  [[1, 1, 1, 1], { place: 1, count: 3, next: 4 }],
  [[1, 2, 2, 2], { place: 2, count: 2, next: 4 }],
  [[1, 2, 3, 3], null],
  [[], null],
])('places %j', (places, tie) => {
  expect(podiumTie(places)).toEqual(tie);
});
