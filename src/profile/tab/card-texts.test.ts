import { expect, it } from 'vitest';

import type { MyProfile } from '@/core/wire/profile';
import { createI18n } from '@/i18n/use-i18n';

import { publicFace, summaryLine } from './card-texts';

const en = createI18n('en', async () => {});
const plain = (text: string) => text.replace(/[\u2066-\u2069]/g, '');

const me = (change: object = {}) =>
  ({
    profile: { first_name: 'Nasim', age: null, birth_date: '1996-10-06' },
    photos: [
      { status: 'rejected', url: 'refused', position: 0 },
      { status: 'pending', url: 'waiting', position: 1 },
      { status: 'approved', url: 'passed', position: 2 },
    ],
    prompts: [{}],
    voice_intro: { status: 'rejected' },
    ...change,
  }) as MyProfile;

it('counts nothing that was refused', () => {
  expect(summaryLine(en, me())).toBe('2 photos · 1 prompt · no voice');
});

it('shows others only an approved photo, and a name without an age that is not there', () => {
  expect(publicFace(en, me())).toMatchObject({ photo: 'passed', name: 'Nasim' });
});

it.each([
  [{ key: 'architecture', visible: true }, 'Architect · Born in October'],
  [{ key: 'architecture', visible: false }, 'Born in October'],
  [{ key: 'undisclosed', visible: true }, 'Born in October'],
])('with the job %j others read "%s"', (job, caption) => {
  expect(plain(publicFace(en, me({ job })).caption)).toBe(caption);
});
