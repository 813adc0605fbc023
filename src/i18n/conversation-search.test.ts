import { expect, test } from 'vitest';

import { searchSnippet } from './conversation-search';

const filler = (words: number) => Array.from({ length: words }, (_, i) => `word${i}`).join(' ');
const shown = (text: string, query: string) => {
  const { snippet, ranges } = searchSnippet(text, query);
  return { snippet, marked: ranges.map(([start, end]) => snippet.slice(start, end)) };
};

test('a short message stays whole, on one line, and marks whole words', () => {
  expect(shown('  یه  کتاب\u200cخوان\nخوب، مثل تو ', 'تاب')).toEqual({
    snippet: 'یه کتاب\u200cخوان خوب، مثل تو',
    marked: ['کتاب\u200cخوان'],
  });
});

test('a long message is cut between words around its first match', () => {
  const { snippet, marked } = shown(`${filler(30)} needle ${filler(30)}`, 'need');
  expect(snippet).toMatch(/^…word\d+ .*needle .* word\d+…$/);
  expect(snippet.indexOf('needle')).toBeLessThanOrEqual(25);
  expect(snippet.length).toBeLessThanOrEqual(142);
  expect(marked).toEqual(['needle']);
});

test('a match near the end has no ellipsis behind it', () => {
  expect(shown(`${filler(40)} needle`, 'needle').snippet).toMatch(/^…word\d.*needle$/);
});

test('without a match the snippet is the beginning', () => {
  expect(shown(filler(60), 'x').snippet).toMatch(/^word0 .*\d…$/);
});

test('neither the match nor an emoji is cut', () => {
  const long = 'n'.repeat(200);
  expect(shown(`${filler(9)} ${long} end`, 'nnn').snippet).toContain('n'.repeat(100));
  for (const offset of [0, 1]) {
    const { snippet } = shown('a'.repeat(offset) + '😀'.repeat(100), 'x');
    expect(snippet.isWellFormed()).toBe(true);
  }
});
