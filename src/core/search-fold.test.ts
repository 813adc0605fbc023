import { expect, test } from 'vitest';

import {
  isBlankQuery,
  searchFilter,
  searchFold,
  searchFoldMap,
  searchKey,
  searchMatches,
  searchRanges,
  searchSplit,
} from './search-fold';

const ZWNJ = '\u200c';

test.each([
  ['علي\u0643ي', 'علیکی'],
  ['آب أمل إيران ٱ', 'اب امل ایران ا'],
  ['مُحَمَّـد', 'محمد'],
  ['خانۀ مؤمن مسئول', 'خانه مومن مسیول'],
  ['۱۲۳ ٤٥٦ 789', '123 456 789'],
  ['  Café\u00a0\tÀ  la  ', 'cafe a la'],
  ['İstanbul ＡＢ１ ﬁn', 'istanbul ab1 fin'],
  ['ﻻله \ufdfa', searchFold('لاله صلى الله عليه وسلم')],
  [`${ZWNJ} \u200f\u064e `, ''],
  ['a\u200db 😀', 'ab 😀'],
])('%j folds to %j', (text, folded) => {
  expect(searchFold(text)).toBe(folded);
});

test('every folded unit knows its place in the source', () => {
  const { text, map } = searchFoldMap(`😀  ﬁ${ZWNJ}آ `);
  expect(text).toBe('😀 fi ا');
  expect(map).toEqual([0, 0, 2, 4, 4, 5, 6]);
});

test('a long text folds as well', () => {
  expect(searchFold('سلام '.repeat(50_000))).toHaveLength(249_999);
});

test.each([
  [
    `کتاب${ZWNJ}خوان`,
    ['کتابخوان', 'کتاب خوان', `کتاب${ZWNJ}خوان`, 'خوان کتاب', 'كتابخ'],
    ['کتابخانه', 'کتاب خانه'],
  ],
  ['کوچه ۱۲', ['کوچه 12', 'کوچه ١٢', '۲'], ['کوچه12']],
  ['Sara, 24', ['SARA', '24 sara', 'ara'], ['sara24']],
])('%j is found by %j, not by %j', (field, found, missed) => {
  expect(found.filter((query) => !searchMatches(field, query))).toEqual([]);
  expect(missed.filter((query) => searchMatches(field, query))).toEqual([]);
});

test.each([
  ['\ufefbله', 'لاله'],
  ['ＡＬＩ', 'ali'],
  ['🄰li', 'ali'],
  ['Иван', 'иван'],
  ['هنوز…', 'ز..'],
  ['کاج 🌲🇮🇷', 'كاج 🇮🇷'],
])('letters beyond the common ones are found as well: %j by %j', (field, query) => {
  expect(searchMatches(field, query)).toBe(true);
});

test('the words of a query may stand in different fields', () => {
  expect(searchMatches(['Sara', 'Tehran'], 'teh sar')).toBe(true);
  expect(searchMatches(['Sara', 'Tehran'], 'teh shiraz')).toBe(false);
});

test('a blank query passes everything and marks nothing', () => {
  const blank = ` ${ZWNJ}\u064e`;
  const items = ['a', 'b'];
  expect(isBlankQuery(blank)).toBe(true);
  expect(searchFilter(items, blank, (item) => item)).toEqual(items);
  expect(searchFilter(items, blank, (item) => item)).not.toBe(items);
  expect(searchRanges('a b', blank)).toEqual([]);
});

const marked = (text: string, query: string) =>
  searchSplit(text, query)
    .map((segment) => (segment.marked ? `[${segment.text}]` : segment.text))
    .join('');

test.each([
  ['I like Tea and tea.', 'TEA', 'I like [Tea] and [tea].'],
  ['موسیقی سنتی ایران', 'سنتی موسیقی', '[موسیقی سنتی] ایران'],
  [`یک کتاب${ZWNJ}خوان خوب`, 'کتابخوان', `یک [کتاب${ZWNJ}خوان] خوب`],
  ['سَلام\u064e دنیا', 'سلام', '[سَلام\u064e] دنیا'],
  ['hi 😀 you', '😀', 'hi [😀] you'],
  ['aaaa', 'aa', '[aaaa]'],
  ['none', 'x', 'none'],
])('marks in %j for %j', (text, query, result) => {
  expect(marked(text, query)).toBe(result);
});

test('given ranges are taken as they are', () => {
  expect(
    searchSplit('abcd', {
      ranges: [
        [1, 2],
        [1, 3],
      ],
    }),
  ).toEqual([
    { text: 'a', marked: false },
    { text: 'b', marked: true },
    { text: 'bc', marked: true },
    { text: 'd', marked: false },
  ]);
});

test('only blanks between Persian letters vanish from a key', () => {
  expect(searchKey('علی رضا 24 Sara')).toBe('علیرضا 24 sara');
});
