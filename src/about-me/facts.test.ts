import { describe, expect, it } from 'vitest';

import { UNANSWERED } from '@/core/wire/about';
import type { OwnAbout } from '@/core/wire/profile';

import { FIELDS, milestone, stillMissing, suggestions, type Field } from './fields';
import { fitInLines } from './fit-in-lines';
import { previewChips } from './hub/preview-chips';
import { editorValue, hubValue, publicChips } from './value-texts';

const own = (facts: Partial<OwnAbout>): OwnAbout => ({ ...UNANSWERED, answered: [], done: false, ...facts });
const plain = (text: string | null) => text?.replace(/[\u2066-\u2069]/g, '') ?? null;

const FULL = own({
  heightCm: 170,
  exercise: 'often',
  education: 'bachelor',
  educationField: 'Physics',
  languages: [{ code: 'fa' }, { code: 'mzn' }, { code: 'other', name: 'Lori' }],
  birthCountry: 'DE',
  smoking: 'yes',
  hookah: 'sometimes',
  alcohol: 'no',
  religion: 'other',
  religionOther: 'Yarsan',
  weightKg: 71,
  bodyDesc: 'athletic',
  answered: [...FIELDS],
});

describe('value texts', () => {
  const NOT_SAID = 'Prefer not to say';
  it.each<[Field, Partial<OwnAbout>, string | null, string | null]>([
    ['education', {}, 'BA · Physics', 'Bachelor · Physics'],
    ['languages', {}, 'Persian · Mazani · Lori', 'FA · MZN · Lori'],
    ['smoking', {}, 'Yes', 'Yes · hookah sometimes'],
    ['religion', {}, 'Yarsan', 'Yarsan'],
    ['weight', {}, 'Only for you', 'Only for you'],
    ['weight', { weightKg: null }, 'Athletic', 'Athletic'],
    ['height', { heightUndisclosed: true }, NOT_SAID, NOT_SAID],
    ['education', { education: 'undisclosed' }, NOT_SAID, NOT_SAID],
    ['smoking', { smoking: 'undisclosed' }, NOT_SAID, NOT_SAID],
    ['birth_country', { birthCountry: 'XX' }, NOT_SAID, NOT_SAID],
    ['smoking', { smoking: null }, 'Hookah: sometimes', 'Hookah: sometimes'],
    ['smoking', { smoking: null, hookah: null }, null, null],
    ['languages', { languages: [] }, null, null],
  ])('%s with %j', (field, change, hub, editor) => {
    const about = { ...FULL, ...change };
    expect([hubValue('en', about, field), editorValue('en', about, field)].map(plain)).toEqual([hub, editor]);
  });

  it('keeps hookah, religion and body for the person’s own screen', () => {
    const texts = (variant: 'card' | 'details') =>
      publicChips('en', FULL, variant).map(({ text }) => plain(text));
    const everyday = [
      '170 cm',
      'Exercises often',
      'Bachelor',
      'FA · MZN · Lori',
      'Birthplace: Germany',
      'Smokes',
    ];
    expect(texts('card')).toEqual([...everyday, 'Doesn’t drink']);
    expect(texts('details')).toEqual([
      ...everyday,
      'Hookah: sometimes',
      'Doesn’t drink',
      'Yarsan',
      'Athletic',
    ]);
  });

  it('leaves out what only a newer service has words for, and a country that is not told', () => {
    const newer = {
      ...FULL,
      languages: [{ code: 'fa' }, { code: 'q1' }],
      birthCountry: 'XX',
      exercise: 'q2',
      education: 'q3',
      smoking: 'q4',
      hookah: 'q5',
      alcohol: 'q6',
      religion: 'q7',
      bodyDesc: 'q8',
    };
    expect(publicChips('en', newer, 'details').map(({ text }) => plain(text))).toEqual(['170 cm', 'FA']);
  });

  it('previews neither what is hidden, nor what is not told, nor the weight', () => {
    const about = {
      ...FULL,
      heightUndisclosed: true,
      birthCountry: 'XX',
      alcohol: 'undisclosed',
      exerciseVisible: false,
      bodyDescVisible: true,
    };
    expect(previewChips('en', about).map(({ text }) => plain(text))).toEqual([
      'BA · Physics',
      'Persian · Mazani · Lori',
      'Yes',
      'Athletic',
    ]);
    expect(previewChips('en', { ...about, bodyDesc: null }).map(({ field }) => field)).not.toContain(
      'weight',
    );
  });
});

it.each([
  [4, 5, 'done'],
  [5, 6, null],
  [3, 9, 'all'],
  [9, 9, null],
  [6, 4, null],
])('from %i answers to %i is the milestone %s', (before, after, reached) => {
  expect(milestone(before, after)).toBe(reached);
});

it('asks only for facts that are missing', () => {
  const about = own({ answered: ['height', 'exercise'] });
  expect(suggestions(about)).toEqual(['languages', 'education', 'smoking']);
  expect(stillMissing(['height', 'shoe_size', 'alcohol'], about)).toEqual(['alcohol']);
});

it.each([
  [[60, 60, 60, 60], 4],
  [[60, 60, 60, 60, 60], 3],
  [[200, 200], 2],
  [[200, 200, 60], 1],
])('of chips as wide as %j, %i fit into two lines', (widths, count) => {
  expect(fitInLines(widths, 130, 40)).toBe(count);
});
