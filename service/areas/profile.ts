import { PERSIAN_MONTHS } from '@/core/wire/common';
import {
  ONBOARDING_STEPS,
  type BasicFacts,
  type MyProfile,
  type OnboardingProgress,
  type OnboardingStep,
} from '@/core/wire/profile';

import type { Area, Service } from '../kit/service';
import { whereaboutsOf } from './location/whereabouts';
import { ageOf, birthMonth, perMember, signedIn, type Member } from './members';
import { ownPhotos } from './photos';
import { localeOf } from './settings';
import { ownPetPhoto } from './setup/pet-photo';
import { ownVoice } from './setup/voice';
import { verificationOf } from './verification/status';

/** What the member has told about themselves beyond the registration. */
export type Told = Pick<
  MyProfile,
  | 'interests'
  | 'interest_subs'
  | 'job'
  | 'relationship'
  | 'pets'
  | 'prompts'
  | 'places'
  | 'about'
  | 'aboutNudgeEnabled'
> &
  Pick<BasicFacts, 'goal' | 'bio'>;

export const toldBy = perMember<Told>('profile', () => ({
  goal: null,
  bio: null,
  interests: [],
  interest_subs: [],
  job: null,
  relationship: null,
  pets: [],
  prompts: [],
  places: [],
  about: null,
  aboutNudgeEnabled: true,
}));

/** The setup steps answered or put off through the setup itself. */
export const setupOf = perMember<Pick<OnboardingProgress, 'completed' | 'skipped'>>('setup', () => ({
  completed: [],
  skipped: [],
}));

export function progressOf(service: Service, member: Member): OnboardingProgress {
  const { completed, skipped } = setupOf(member);
  const settled: Partial<Record<OnboardingStep, boolean>> = {
    name: member.firstName !== null,
    gender: member.gender !== null,
    birthdate: member.birthDate !== null,
    photos: ownPhotos(service, member).length > 0,
    location: whereaboutsOf(member).cityId !== null,
  };
  const done = ONBOARDING_STEPS.filter((step) => settled[step] || completed.includes(step));
  const open = ONBOARDING_STEPS.find((step) => !done.includes(step) && !skipped.some((put) => put === step));
  return { completed: done, skipped, onboarded: member.onboarded, nextStep: open ?? null };
}

function factsOf(service: Service, member: Member): BasicFacts {
  const { calendar } = localeOf(member);
  const month = birthMonth(member, calendar);
  const jalaliMonth = birthMonth(member, 'jalali');
  const { goal, bio } = toldBy(member);
  return {
    user_id: member.id,
    first_name: member.firstName,
    username: null,
    birth_date: member.birthDate,
    age: ageOf(service, member),
    gender: member.gender,
    goal,
    preferred_month: null,
    bio,
    verified: member.verified,
    name_locked: member.verified,
    birth_month: jalaliMonth ? PERSIAN_MONTHS[jalaliMonth - 1] : null,
    birth_month_in: month ? { calendar, month } : null,
  };
}

export function profileOf(service: Service, member: Member): MyProfile {
  const { goal: _goal, bio: _bio, ...told } = toldBy(member);
  return {
    profile: factsOf(service, member),
    ...told,
    photos: ownPhotos(service, member),
    petPhoto: ownPetPhoto(service, member),
    voice_intro: ownVoice(service, member),
    onboarding: progressOf(service, member),
    verification: verificationOf(member),
    calendar: localeOf(member).calendar,
    consent: null,
  };
}

export const profile: Area = ({ api }, service) => {
  api.get('/profile/me', (request): MyProfile => profileOf(service, signedIn(request)));
};
