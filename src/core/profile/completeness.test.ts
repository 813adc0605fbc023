import { expect, it } from 'vitest';

import type { MyProfile } from '../wire/profile';

import { firstMissing, ownPhoto, profileSections } from './completeness';

const WHOLE = {
  profile: { goal: 'serious' },
  photos: [{ status: 'pending', url: null, position: 0 }],
  prompts: [{}],
  voice_intro: { status: 'pending' },
  interest_subs: ['a', 'b', 'c'],
  job: { visible: false },
  onboarding: { completed: ['location'] },
};
const me = (change: object) => ({ ...WHOLE, ...change }) as MyProfile;

it.each([
  [{}, []],
  [{ photos: [{ status: 'rejected' }] }, ['photos']],
  [{ prompts: [] }, ['prompts']],
  [{ voice_intro: { status: 'rejected' } }, ['voice']],
  [{ interest_subs: ['a', 'b'] }, ['interests']],
  [{ profile: null }, ['goal']],
  [{ job: null }, ['job']],
  [{ onboarding: { completed: [] } }, ['city']],
  [{ job: null, voice_intro: null }, ['voice', 'job']],
])('with %j what is missing is %j', (change, missing) => {
  expect(profileSections(me(change)).flatMap(({ key, done }) => (done ? [] : key))).toEqual(missing);
  expect(firstMissing(me(change))).toBe(missing.at(0) ?? null);
});

it('leads with the first photo that can be shown to the member', () => {
  const photos = [
    { status: 'approved', url: 'third', position: 2 },
    { status: 'rejected', url: 'first', position: 0 },
    { status: 'pending', url: 'second', position: 1 },
  ];
  expect(ownPhoto(me({ photos }))).toBe('second');
});
