import { expect, it, test } from 'vitest';

import type { PointsRules } from '@/core/wire/points';

import { ruleSlots, settleAt, shortDay, signed, word } from './wording';

it.each([
  ['2025-03-05', false, 'Mar 5', '۱۴۰۳/۱۲/۱۵'],
  ['2025-03-05', true, 'Mar 5, 2025', '۱۴۰۳/۱۲/۱۵'],
  // Already the next day in Tehran.
  ['2025-03-20T22:00:00Z', false, 'Mar 21', '۱۴۰۴/۰۱/۰۱'],
])('writes %s with the year %s as %s', (day, withYear, en, fa) => {
  expect([shortDay(day, 'en', withYear), shortDay(day, 'fa', withYear)]).toEqual([en, fa]);
});

test('signs stand before the number, also at zero', () => {
  expect([1500, 0, -1500].map((n) => signed(n, 'en'))).toEqual(['+1,500', '+0', '\u22121,500']);
  expect(signed(-1500, 'fa')).toBe('\u2212۱٬۵۰۰');
});

test('only whole numbers from one to ten are written out', () => {
  expect([0, 1, 2.5, 10, 11].map((n) => word(n, 'en'))).toEqual(['0', 'one', '3', 'ten', '11']);
});

test('the rules are told in whole minutes, the lock-in as each language says it', () => {
  const rules: PointsRules = {
    perAction: 20,
    hourCap: 30,
    featureHourCap: 10,
    runGapSec: 90,
    firstOpen: 100,
    dailyCap: 3_000,
    settleHour: 9,
    stations: 10,
    redeemCost: 100_000,
  };
  expect(ruleSlots(rules, 'en')).toMatchObject({ gap: 'two', at: '9:00', daily: '3,000', cost: '100,000' });
  expect(ruleSlots(rules, 'fa')).toMatchObject({ gap: '۲', at: '۹', daily: '۳٬۰۰۰' });
  expect(settleAt(10, 'en')).toBe('10:00');
});
