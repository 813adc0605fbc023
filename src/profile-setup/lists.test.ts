import { expect, test } from 'vitest';

import { isOneWord, movedTo, splitAroundPanel, togglePet } from './lists';

test('a moved item stops at the ends, and an unknown one moves nothing', () => {
  expect(movedTo(['a', 'b', 'c'], 'a', 9)).toEqual(['b', 'c', 'a']);
  expect(movedTo(['a', 'b', 'c'], 'c', -1)).toEqual(['c', 'a', 'b']);
  expect(movedTo(['a', 'b', 'c'], 'x', 0)).toEqual(['a', 'b', 'c']);
});

test('the panel opens at the start of the row of its element, which leaves the list', () => {
  const list = [...Array(12).keys()];
  expect(splitAroundPanel(list, 5, 4)).toEqual({ before: [0, 1, 2, 3], after: [4, 6, 7, 8, 9, 10, 11] });
  expect(splitAroundPanel(list, 12, 4)).toEqual({ before: list, after: [] });
});

test('an exclusive answer and a pet push each other out', () => {
  const exclusive = new Set(['none_like', 'not_pet_person']);
  expect(togglePet(['cat', 'dog'], 'none_like', exclusive)).toEqual(['none_like']);
  expect(togglePet(['none_like'], 'cat', exclusive)).toEqual(['cat']);
  expect(togglePet(['cat', 'dog'], 'cat', exclusive)).toEqual(['dog']);
});

test.each([
  [' سلام ', true],
  ['می\u200cروم', true],
  ['two words', false],
  ['  ', false],
])('%j is one word: %s', (text, one) => {
  expect(isOneWord(text)).toBe(one);
});
