import { expect, test } from 'vitest';

import { dragShare, dragTarget } from './paging';

const WIDTH = 400;

test.each([
  ['far enough', 120, 0, 0, 'prev'],
  ['short and slow', 116, 0, 0, null],
  ['short and fast', 116, 0, 0.6, 'prev'],
  ['short, and flicked back', 116, 0, -0.6, null],
  ['long, fast and steep', 300, 300 * Math.tan(Math.PI / 6) + 1e-9, 2, null],
  ['long and nearly steep', 300, 300 * Math.tan(Math.PI / 6) - 1, 0, 'prev'],
  ['nowhere', 0, 0, 2, null],
  ['the other way', -120, 0, 0, 'next'],
] as const)('a drag that is %s', (_, dx, dy, vx, target) => {
  const mirrored = target && (target === 'prev' ? 'next' : 'prev');
  expect(dragTarget(dx, dy, vx, WIDTH, false)).toBe(target);
  expect(dragTarget(dx, dy, vx, WIDTH, true)).toBe(mirrored);
});

test('the hint counts to the point where letting go turns the page', () => {
  expect([0, 60, -119, 120, 400].map((dx) => dragShare(dx, WIDTH))).toEqual([0, 50, 99, 100, 100]);
});
