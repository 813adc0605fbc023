import { expect, test } from 'vitest';

import { cellCount, slotUnder, tileOf } from './grid-layout';

test.each([
  ['two columns on', 0, 180, 0, 2],
  ['past the start edge', 0, -180, 0, 0],
  ['a row down', 1, 0, 150, 4],
  ['past the last row', 4, 0, 300, 5],
  ['above the grid', 2, 0, -150, 0],
  ['hardly at all', 3, 50, -60, 3],
])('a photo dragged %s', (_, from, dx, dy, slot) => {
  expect(slotUnder(from, dx, dy, tileOf(340))).toBe(slot);
});

test.each([
  [0, 6, 6],
  [2, 3, 3],
  [6, 7, 6],
  [8, 6, 8],
])('%i photos and %i slots make %i cells', (items, slots, cells) => {
  expect(cellCount(items, slots)).toBe(cells);
});
