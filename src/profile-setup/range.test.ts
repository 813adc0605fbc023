import { expect, test } from 'vitest';

import { movedKnob, topKnob } from './range';

test.each([
  ['low', 2.5, { low: 28, high: 30 }],
  ['low', 20, { low: 30, high: 30 }],
  ['low', -20, { low: 18, high: 30 }],
  ['high', -20, { low: 25, high: 25 }],
  ['high', 200, { low: 25, high: 99 }],
] as const)('the %s knob moved by %d', (knob, by, span) => {
  expect(movedKnob({ low: 25, high: 30 }, knob, by, 18, 99)).toEqual(span);
});

test('knobs that meet at an end can be parted again', () => {
  expect(topKnob({ low: 99, high: 99 }, 18, 99)).toBe('low');
  expect(topKnob({ low: 18, high: 18 }, 18, 99)).toBe('high');
});
