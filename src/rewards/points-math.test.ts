import { expect, it } from 'vitest';

import { isHollow, stationProgress } from './points-math';

it.each([
  [1_000, 1, 0.9],
  [1_000, 700, 0.3],
  [1_000, 0, 1],
  [1_000, 1_500, 0],
  [0, 5, 1],
])('fills a station of %i with %i to go to %f', (size, toNext, progress) => {
  expect(stationProgress({ station: { size, toNext, toShow: null } })).toBe(progress);
});

it('lets a run go quiet only after its gap', () => {
  expect([isHollow(null, 120, 0), isHollow(0, 120, 120_000), isHollow(0, 120, 120_001)]).toEqual([
    true,
    false,
    true,
  ]);
});
