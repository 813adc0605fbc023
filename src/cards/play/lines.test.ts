import { expect, it } from 'vitest';

import { withoutIsolates } from '@/i18n/bidi';

import { cardBoth, faceBorn, faceBoth, faceName, focusPreview, quoteNo } from './face-lines';
import { totAnswered, totBothLine } from './tot';

const NOTHING = { goal: null, city: null, subs: [], noSmoking: true, language: 'fa', exercise: null };
const TEHRAN = { nameFa: 'تهران', nameEn: 'Tehran' };

it.each([
  [faceName('fa', { firstName: 'سارا', age: 27 }), 'سارا، ۲۷'],
  [faceName('en', { firstName: 'Sara', age: null }), 'Sara'],
  [faceBorn('en', { birthMonthIn: { calendar: 'jalali', month: 1 } }), 'Born فروردین'],
  [faceBorn('en', { birthMonthIn: { calendar: 'gregorian', month: 13 } }), null],
  [
    faceBoth('en', { both: { sub: 'cooking_persian', cityFa: 'رشت', cityEn: null } }),
    'Both: Persian cuisine · رشت',
  ],
  [cardBoth('en', { ...NOTHING, goal: 'unsure' }), null],
  [
    cardBoth('en', { ...NOTHING, goal: 'serious', city: TEHRAN, subs: ['sport_hiking', 'cooking_persian'] }),
    'Both: long-term · hiking · Tehran',
  ],
  [
    totBothLine('en', ['early_late', 'books_films', 'tea_coffee'], {
      tea_coffee: 'tea',
      early_late: 'early',
    }),
    'Both: early mornings · tea',
  ],
  [
    focusPreview('en', null, { calendar: 'gregorian', month: 13 }, 'Tehran'),
    'No focus this week — everyone, as usual.',
  ],
  [focusPreview('en', 'law', null, 'Tehran'), 'You’ll see lawyers in Tehran first.'],
  [
    focusPreview('en', 'law', { calendar: 'gregorian', month: 3 }, null),
    'You’ll see lawyers born in March first.',
  ],
  [
    focusPreview('en', null, { calendar: 'jalali', month: 3 }, 'Tehran'),
    'You’ll see people born in خرداد, in Tehran, first.',
  ],
])('words line %#', (line, words) => {
  expect(line && withoutIsolates(line)).toBe(words);
});

it('counts neither an empty nor an unknown answer', () => {
  expect([null, { tea_coffee: '' }, { cats_dogs: 'cats' }, { city_nature: 'city' }].map(totAnswered)).toEqual(
    [false, false, false, true],
  );
});

it('numbers the quotes of a day from those left', () => {
  expect([4, 3, 2, 1, 0].map(quoteNo)).toEqual([1, 1, 2, 3, 3]);
});
