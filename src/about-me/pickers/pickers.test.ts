import { expect, it } from 'vitest';

import { cmToFtIn, lbToKg, WEIGHT_LB } from '../measures';

import { arcTo, valueAt } from './dial';
import { nameOther, setLevel, toggleChip } from './languages';

it.each([
  [100, 14, 175],
  [14, 100, 149],
  [186, 100, 201],
  [101, 190, 210],
  [100, 190, 140],
  [40, 180, 140],
])('reads the dial at %i, %i as %i cm', (x, y, cm) => {
  expect(valueAt(x, y)).toBe(cm);
});

it('draws the long way round only beyond half a circle', () => {
  expect(arcTo(192)).toContain(' 0 0 1 ');
  expect(arcTo(193)).toContain(' 0 1 1 ');
  expect(arcTo(210)).toBe('M25.5 143.0 A86 86 0 1 1 174.5 143.0');
});

it('spans the same weights in pounds, and never shows twelve inches', () => {
  expect([lbToKg(WEIGHT_LB.min), lbToKg(WEIGHT_LB.max)]).toEqual([40, 160]);
  expect(cmToFtIn(182)).toEqual({ ft: 6, inch: 0 });
});

it('reaches Mazani through the chip it shares with Gilaki', () => {
  const stored = [{ code: 'mzn' }, { code: 'ja' }];
  expect(setLevel(stored, 'glk', 'good')).toEqual([{ code: 'mzn', level: 'good' }, { code: 'ja' }]);
  expect(toggleChip(stored, 'glk')).toEqual([{ code: 'ja' }]);
});

it('keeps the level of a renamed language and drops a nameless one', () => {
  const stored = [{ code: 'other', name: 'Tat', level: 'basic' }, { code: 'fa' }];
  expect(nameOther(stored, ' South   Tati ')).toEqual([
    { code: 'fa' },
    { code: 'other', name: 'South Tati', level: 'basic' },
  ]);
  expect(nameOther(stored, '  ')).toEqual([{ code: 'fa' }]);
});
