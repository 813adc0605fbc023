import { expect, it, vi } from 'vitest';

import { indexOfValue, pick } from './options';

const felt = vi.hoisted(() => [] as string[]);
vi.mock('@/platform/haptics', () => ({ haptic: async (kind: string) => void felt.push(kind) }));

it('reports every press and lets only a new choice be felt', () => {
  const report = vi.fn();
  pick(true, report);
  expect(felt).toEqual([]);
  pick(false, report);
  expect(felt).toEqual(['selection']);
  expect(report).toHaveBeenCalledTimes(2);
});

it('rests on the first option while the value is none of them', () => {
  const options = ['a', 'b', 'c'].map((value) => ({ value, label: value }));
  expect(options.map((option) => indexOfValue(options, option.value))).toEqual([0, 1, 2]);
  expect(indexOfValue(options, 'gone')).toBe(0);
});
