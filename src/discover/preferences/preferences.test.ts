import { expect, it } from 'vitest';

import type { Filters } from '@/core/wire/discover';

import { chosenCount, heightBounds, toggleOption } from './advanced-model';
import { draftOf, filtersChanged, resetDraft, resetInput, widenedInput } from './filters-model';

const USUAL = resetInput(['man']) as Filters;

it.each<[Partial<Filters>, boolean]>([
  [{ reach: 'other_cities', maxDistanceKm: 5 }, false],
  [{ see: [] }, false],
  [{ see: ['man', 'woman'] }, true],
  [{ ageMax: 35 }, true],
  [{ heightMin: 150 }, true],
  [{ birthMonths: [3] }, true],
])('marks a woman’s filters with %j as changed: %s', (change, marked) => {
  expect(filtersChanged({ ...USUAL, ...change }, 'woman')).toBe(marked);
});

it('never leaves a member of another gender without anyone to see', () => {
  expect(resetDraft({ ...draftOf(USUAL, 'another'), ageMin: 30 }, 'another')).toMatchObject({
    see: ['man'],
    ageMin: 24,
  });
  expect(widenedInput({ ...USUAL, see: [] }, 'another', 'international')).toEqual({
    ageMin: 24,
    ageMax: 34,
    see: ['woman', 'man', 'another'],
    reach: 'other_cities',
    intlExpansion: true,
  });
});

it('takes Gilaki and Mazani as one choice, and the whole height range as none', () => {
  const chosen = toggleOption([], 'glk');
  expect([chosen, chosenCount(chosen), toggleOption(chosen, 'glk')]).toEqual([['glk', 'mzn'], 1, []]);
  expect(heightBounds(150, 210)).toEqual({ heightMin: 150, heightMax: 210 });
  expect(heightBounds(140, 210)).toEqual({ heightMin: null, heightMax: null });
});
