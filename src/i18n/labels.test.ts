import { expect, it } from 'vitest';

import type { Starter } from '@/core/wire/discover';

import { bothItems, jobLabel, monthName, starterLine } from './labels';

it.each([
  ['software', null, 'Software'],
  ['law', null, 'Law'],
  ['custom', 'Beekeeper', 'Beekeeper'],
  ['astronaut', null, null],
  ['undisclosed', null, null],
])('names the job %s', (key, custom, label) => {
  expect(jobLabel('en', { key, custom })).toBe(label);
});

it('lists shared ground as part of a sentence, without what has no text', () => {
  const both = {
    goal: 'unsure',
    city: { nameFa: 'رشت', nameEn: 'Rasht' },
    subs: ['music_rock', 'unknown', 'film_iranian', 'tech_ai'],
    noSmoking: true,
  };
  expect(bothItems('en', both)).toEqual(['Rasht', 'rock', 'Iranian cinema', 'AI', 'no smoking']);
});

it.each<[Starter, RegExp | null]>([
  [{ kind: 'interest', key: 'sport_hiking' }, /^Ask her: which trail/],
  [{ kind: 'prompt', key: 'perfect_friday' }, /^Ask her: “[^…]*Friday[^…]*”/],
  [{ kind: 'place', id: 7 }, /about .Tochal/],
  [{ kind: 'place', id: 8 }, null],
  [{ kind: 'interest', key: 'unknown' }, null],
])('suggests how to begin with %j', (starter, line) => {
  const places = [{ id: 7, kind: 'mountain', nameFa: 'توچال', nameEn: 'Tochal' }];
  expect(starterLine('en', { starter, gender: 'woman', places })).toEqual(
    line && expect.stringMatching(line),
  );
});

it('names a birth month in the person’s own calendar', () => {
  expect(monthName({ birthMonthIn: { calendar: 'jalali', month: 1 } })).toBe('فروردین');
  expect(monthName({ birthMonthIn: { calendar: 'gregorian', month: 12 } })).toBe('December');
  expect(monthName({ birthMonthIn: { calendar: 'gregorian', month: 13 } })).toBeNull();
});
