import { MIN_INTEREST_SUBS } from '../wire/interests';
import type { MyProfile } from '../wire/profile';

/** In the order in which the missing ones are asked for. */
export const PROFILE_SECTIONS = ['photos', 'prompts', 'voice', 'interests', 'goal', 'job', 'city'] as const;
export type ProfileSection = (typeof PROFILE_SECTIONS)[number];

/** These don't count toward completeness. */
export const OPTIONAL_SECTIONS = ['relationship', 'pets', 'places', 'about'] as const;
export type OptionalSection = (typeof OPTIONAL_SECTIONS)[number];

export type Section = ProfileSection | OptionalSection;

/** A photo or a voice that still waits for its review counts. */
export const isDone: Record<Section, (me: MyProfile) => boolean> = {
  photos: (me) => me.photos.some((photo) => photo.status !== 'rejected'),
  prompts: (me) => me.prompts.length > 0,
  voice: (me) => !!me.voice_intro && me.voice_intro.status !== 'rejected',
  interests: (me) => me.interest_subs.length >= MIN_INTEREST_SUBS,
  goal: (me) => !!me.profile?.goal,
  job: (me) => !!me.job,
  city: (me) => me.onboarding.completed.includes('location'),
  relationship: (me) => !!me.relationship,
  pets: (me) => me.pets.length > 0,
  places: (me) => me.places.length > 0,
  about: (me) => !!me.about?.done,
};

export const profileSections = (me: MyProfile) =>
  PROFILE_SECTIONS.map((key) => ({ key, done: isDone[key](me) }));

export const firstMissing = (me: MyProfile): ProfileSection | null =>
  PROFILE_SECTIONS.find((key) => !isDone[key](me)) ?? null;

/** The photo that leads the member's own view of their profile. */
export function ownPhoto(me: MyProfile): string | null {
  const usable = me.photos.filter((photo) => photo.status !== 'rejected' && photo.url);
  return usable.sort((a, b) => a.position - b.position)[0]?.url ?? null;
}

/** The one that others see first: none before its review. */
export const publicPhoto = (me: MyProfile): string | null =>
  ownPhoto({ ...me, photos: me.photos.filter(({ status }) => status === 'approved') });
