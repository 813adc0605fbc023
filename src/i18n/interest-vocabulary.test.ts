import { expect, test } from 'vitest';

import { INTEREST_SUBS } from '@/core/wire/interests';

import { INTEREST_TERM_KEYS, interestKeysFor, interestLabel, nearInterests } from './interest-vocabulary';

test('every interest has a label in both languages', () => {
  expect(INTEREST_TERM_KEYS).toHaveLength(86);
  const unnamed = INTEREST_TERM_KEYS.filter((key) => !interestLabel(key, 'fa') || !interestLabel(key, 'en'));
  expect(unnamed).toEqual([]);
  expect(interestLabel('unheard_of', 'fa')).toBeUndefined();
});

test.each([
  ['music', ['music', ...INTEREST_SUBS.music]],
  ['کوه', ['travel_nature', 'sport_hiking']],
  ['دو', ['sport_running', 'sport_cycling']],
  ['', []],
])('%j stands for %j', (word, keys) => {
  expect(interestKeysFor(word)).toEqual(keys);
});

test.each([
  ['جاز', ['music', 'music_pop']],
  ['qqq', ['sport', 'travel']],
])('near to %j are %j', (query, keys) => {
  expect(nearInterests(query)).toEqual(keys);
});
