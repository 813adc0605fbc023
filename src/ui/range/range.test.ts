import { expect, test } from 'vitest';

import { knobAt, knobTowards, rangeScale, topKnob, withKnob } from './range';

const AGES = { min: 18, max: 99 };

test.each([
  ['low', 28, { low: 28, high: 30 }],
  ['low', 45, { low: 30, high: 30 }],
  ['low', 5, { low: 18, high: 30 }],
  ['high', 10, { low: 25, high: 25 }],
  ['high', 230, { low: 25, high: 99 }],
] as const)('the %s knob drawn to %d', (knob, value, span) => {
  expect(withKnob({ low: 25, high: 30 }, knob, value, AGES)).toEqual(span);
});

test('knobs that meet at an end can be parted again', () => {
  expect(topKnob({ low: 99, high: 99 }, AGES)).toBe('low');
  expect(topKnob({ low: 18, high: 18 }, AGES)).toBe('high');
});

test('a finger finds the nearest whole number, and none beyond the ends', () => {
  const { centreOf, valueAt } = rangeScale(AGES, 344);
  expect([-50, centreOf(27.6), 999].map(valueAt)).toEqual([18, 28, 99]);
});

test('the first move tells two knobs on one value apart', () => {
  const span = { low: 30, high: 30 };
  expect(knobAt(63, { low: 60, high: 60 })).toBeNull();
  expect([29, 30, 31].map((value) => knobTowards(value, span))).toEqual(['low', null, 'high']);
});
