import { expect, it } from 'vitest';

import { UNANSWERED, type AboutPatch } from '@/core/wire/about';

import type { Field } from '../fields';

import { cutTo, savePlan } from './draft';

const NOT_SAID = { heightUndisclosed: true, heightCm: null };
const YARSAN: AboutPatch = { religion: 'other', religionOther: 'Ahl e Haqq' };

it.each<[string, Field, AboutPatch, AboutPatch, ReturnType<typeof savePlan>]>([
  ['the same answer', 'exercise', { exercise: 'daily' }, { exercise: 'daily' }, null],
  ['only a switch', 'alcohol', { alcohol: 'no' }, { alcoholVisible: false }, { alcoholVisible: false }],
  ['the height on show', 'height', {}, { heightVisible: false }, { heightCm: 168, heightVisible: false }],
  ['the weight on show', 'weight', {}, { bodyDesc: 'slim' }, { weightKg: 64, bodyDesc: 'slim' }],
  ['a height not told', 'height', { heightCm: 170 }, NOT_SAID, { heightUndisclosed: true }],
  ['a height still not told', 'height', { ...NOT_SAID, heightCm: 170 }, NOT_SAID, null],
  [
    'the old height told again',
    'height',
    { ...NOT_SAID, heightCm: 170 },
    { heightCm: 170, heightUndisclosed: false },
    { heightCm: 170 },
  ],
  [
    'a blank field of study',
    'education',
    {},
    { education: 'phd', educationField: '  ' },
    { education: 'phd' },
  ],
  [
    'an education not told',
    'education',
    { education: 'phd', educationField: 'Law' },
    { education: 'undisclosed' },
    { education: 'undisclosed', educationField: null },
  ],
  ['a faith without a name', 'religion', {}, { religion: 'other', religionOther: ' ' }, 'invalid'],
  [
    'a faith with loose blanks',
    'religion',
    {},
    { religion: 'other', religionOther: ' Ahl  e Haqq ' },
    YARSAN,
  ],
  ['a faith typed again', 'religion', YARSAN, { religionOther: 'Ahl e Haqq ' }, null],
  ['another faith', 'religion', YARSAN, { religion: 'bahai' }, { religion: 'bahai', religionOther: null }],
])('plans the save of %s', (_, field, stored, changes, plan) => {
  const start = { ...UNANSWERED, ...stored };
  expect(savePlan(field, start, { ...start, ...changes })).toEqual(plan);
});

it('never cuts an emoji in half', () => {
  expect([cutTo(3, 'ab🌙'), cutTo(4, 'ab🌙c')]).toEqual(['ab', 'ab🌙']);
});
