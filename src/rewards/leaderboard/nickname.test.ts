import { expect, test } from 'vitest';

import { nicknamePairs, nicknameShape, suggestNickname, withoutSpaces } from './nickname';

test.each([
  ['ab', 'short'],
  ['🦊🦊', 'short'],
  ['🦊🦊🦊', 'ok'],
  ['لاک\u200cپشت', 'ok'],
  ['a_234567890123456', 'long'],
  ['a b', 'space'],
  ['a\u00a0b c', 'space'],
  ['a\nbc', 'space'],
])('%j is %s', (nickname, shape) => {
  expect(nicknameShape(nickname)).toBe(shape);
});

test('white space goes, the joiner of Persian words stays', () => {
  expect(withoutSpaces(' لاک\u200cپشت \t\u2003۱\u3000\n')).toBe('لاک\u200cپشت۱');
});

test('every suggestion can be sent as it is', () => {
  expect([nicknamePairs('fa'), nicknamePairs('en')].map(({ length }) => length)).toEqual([278, 280]);
  expect(nicknamePairs('fa')[1]).toBe('روباه_آبی');
  expect(
    [...nicknamePairs('fa'), ...nicknamePairs('en')].filter((pair) => nicknameShape(pair) !== 'ok'),
  ).toEqual([]);
});

test('a taken suggestion is not made again', () => {
  const first = nicknamePairs('en')[0];
  expect(suggestNickname('en', undefined, () => 0)).toBe(first);
  expect(suggestNickname('en', first, () => 0)).not.toBe(first);
  expect(suggestNickname('en', undefined, () => 1)).toBe(first);
});
