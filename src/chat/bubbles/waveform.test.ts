import { expect, test } from 'vitest';

import { barHeights, level, peaks } from './waveform';

test('readings become peaks, and peaks bars, without losing the loudest', () => {
  expect([null, -160, -30, 3].map(level)).toEqual([0, 0, 50, 100]);
  expect(peaks([1, 2, 3])).toEqual([1, 2, 3]);
  expect(peaks([...Array<number>(48).fill(0), 90])).toEqual([...Array<number>(47).fill(0), 90]);
  expect(new Set(barHeights([500]))).toEqual(new Set([22]));
  expect(barHeights(null)).toEqual(Array(22).fill(9));
});
