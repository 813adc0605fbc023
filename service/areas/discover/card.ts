import type { CardBoth, CardPhoto, NamePair, ProfileCard, PublicAbout, Starter } from '@/core/wire/discover';
import type { ShortPerson } from '@/core/wire/interest';

import type { Service } from '../../kit/service';
import { cityById } from '../location/location';
import { whereaboutsOf } from '../location/whereabouts';
import type { Member } from '../members';
import { ownPhotos, portraitOf } from '../photos';
import { birthdayOf, hasBirthday } from '../play/birthdays';
import { totAnswersOf, totShared } from '../play/marks';
import { inFocus } from '../play/weekly-focus';
import { profileOf, toldBy } from '../profile';
import { privacyOf } from '../settings';
import { bandOf } from './place';

const shown = <T>(visible: boolean, value: T | null): T | null =>
  visible && value !== 'undisclosed' ? value : null;

/** The facts that the member lets others see. The weight is never among them. */
function publicAbout(member: Member): PublicAbout | null {
  const { about } = toldBy(member);
  if (!about) return null;
  const religion = shown(about.religionVisible, about.religion);
  return {
    heightCm: shown(about.heightVisible && !about.heightUndisclosed, about.heightCm),
    exercise: shown(about.exerciseVisible, about.exercise),
    education: shown(about.educationVisible, about.education),
    educationField: shown(about.educationVisible, about.educationField),
    languages: about.languagesVisible ? about.languages : [],
    birthCountry: shown(about.birthCountryVisible && about.birthCountry !== 'XX', about.birthCountry),
    smoking: shown(about.smokingVisible, about.smoking),
    hookah: shown(about.smokingVisible, about.hookah),
    alcohol: shown(about.alcoholVisible, about.alcohol),
    religion,
    religionOther: shown(religion === 'other', about.religionOther),
    bodyDesc: shown(about.bodyDescVisible, about.bodyDesc),
  };
}

const publicPhotos = (service: Service, member: Member): CardPhoto[] =>
  ownPhotos(service, member).flatMap(({ id, url, status }) =>
    status === 'approved' && url ? [{ id, url }] : [],
  );

export function cityOf(member: Member): NamePair | null {
  const city = cityById(whereaboutsOf(member).cityId);
  return city ? { nameFa: city.name, nameEn: city.nameEn } : null;
}

/** What the two have in common, as far as the member shows it. */
export function bothOf(viewer: Member, member: Member): CardBoth {
  const [mine, theirs] = [toldBy(viewer), toldBy(member)];
  const about = publicAbout(member);
  const alike = <T>(a: T | null | undefined, b: T | null | undefined) => (a && a === b ? a : null);
  const spoken = about?.languages.find(
    ({ code }) => code !== 'other' && mine.about?.languages.some((own) => own.code === code),
  );
  return {
    goal: alike(mine.goal, theirs.goal),
    city: alike(whereaboutsOf(viewer).cityId, whereaboutsOf(member).cityId) ? cityOf(member) : null,
    subs: theirs.interest_subs.filter((sub) => mine.interest_subs.includes(sub)),
    noSmoking: alike(mine.about?.smoking, about?.smoking) === 'no',
    language: spoken?.code ?? null,
    exercise: alike(mine.about?.exercise, about?.exercise),
  };
}

const NOTHING_SHARED: CardBoth = {
  goal: null,
  city: null,
  subs: [],
  noSmoking: false,
  language: null,
  exercise: null,
};

function starterOf(member: Member, { subs }: CardBoth): Starter | null {
  const { places, prompts } = toldBy(member);
  if (subs.length) return { kind: 'interest', key: subs[0] };
  if (places.length) return { kind: 'place', id: places[0].id };
  return prompts.length ? { kind: 'prompt', key: prompts[0].key } : null;
}

export const shortPersonOf = (service: Service, member: Member): ShortPerson => ({
  id: member.id,
  firstName: member.firstName ?? '',
  photoUrl: portraitOf(service, member),
  screenshotProtect: privacyOf(member).screenshotProtect,
});

/** The member as the viewer sees them; given themselves, as everybody does. */
export function cardOf(service: Service, viewer: Member, member: Member): ProfileCard {
  const { profile: facts, job, voice_intro: voice, petPhoto, ...told } = profileOf(service, member);
  const own = viewer === member;
  const band = own ? null : bandOf(service, viewer, member);
  const both = own ? NOTHING_SHARED : bothOf(viewer, member);
  return {
    id: member.id,
    firstName: member.firstName ?? '',
    age: facts?.age ?? 18,
    gender: member.gender,
    verified: member.verified,
    goal: facts?.goal ?? null,
    bio: facts?.bio ?? null,
    birthMonth: facts?.birth_month ?? null,
    birthMonthIn: facts?.birth_month_in ?? null,
    distanceBand: band,
    bandCity: band === 'other_city' ? cityOf(member) : null,
    interests: told.interests,
    interestSubs: told.interest_subs,
    photos: publicPhotos(service, member),
    voiceIntro:
      voice?.status === 'approved' && voice.url ? { url: voice.url, durationSec: voice.duration_sec } : null,
    prompt: told.prompts[0] ?? null,
    prompts: told.prompts,
    job: job?.visible && job.key !== 'undisclosed' ? { key: job.key, custom: job.custom } : null,
    relationship: shown(true, told.relationship),
    pets: told.pets,
    petPhotoUrl: petPhoto?.status === 'approved' ? petPhoto.url : null,
    places: told.places.map(({ id, kind, nameFa, nameEn }) => ({ id, kind, nameFa, nameEn })),
    about: publicAbout(member),
    screenshotProtect: privacyOf(member).screenshotProtect,
    both,
    starter: own ? null : starterOf(member, both),
    focus: inFocus(service, viewer, member),
    birthdayToday: birthdayOf(member).tellOthers && hasBirthday(service, member),
    totShared: own ? [] : totShared(viewer, member),
    // Another person's answers show only after the viewer has given theirs.
    totAnswers: own ? totAnswersOf(member) : null,
  };
}
