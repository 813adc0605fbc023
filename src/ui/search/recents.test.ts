import { expect, test } from 'vitest';

import { addRecent, readRecents, removeRecent } from './recents';

const eight = ['one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight'];

test.each([
  ['a new query drops the oldest', eight, 'nine', ['nine', ...eight.slice(0, 7)]],
  ['a known one moves up as it was typed now', ['tea', 'كتاب', 'art'], ' کتاب ', ['کتاب', 'tea', 'art']],
  ['blanks within become one', [], ' two\n  words ', ['two words']],
  ['a blank one is none', ['tea'], ' \u200c ', ['tea']],
  ['a long one is cut', [], 'x'.repeat(120), ['x'.repeat(100)]],
  ['the cut spares whole characters', [], 'x'.repeat(99) + '😀', ['x'.repeat(99)]],
])('%s', (_, recents, query, expected) => {
  expect(addRecent(recents, query)).toEqual(expected);
});

test('a query is forgotten however it is written', () => {
  expect(removeRecent(['tea', 'Ｔｅａ', 'art'], 'TEA')).toEqual(['art']);
});

test.each([
  ['not a list', { 0: 'tea' }, []],
  ['not all texts', ['tea', 7, null, ' ', 'Tea', 'art '], ['tea', 'art']],
  ['too many', [...eight, 'nine'], eight],
])('stored recents that are %s are read all the same', (_, stored, expected) => {
  expect(readRecents(stored)).toEqual(expected);
});
