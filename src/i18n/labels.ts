import type { CalendarMonth, Gender } from '@/core/wire/common';
import type { CardBoth, DeckBasis, NamePair, ProfileCard } from '@/core/wire/discover';
import type { Job } from '@/core/wire/profile';
import { GREGORIAN_MONTHS_EN, JALALI_MONTHS_FA } from './dates';
import { hasText, translate, type Lang } from './translate';
import { useI18n } from './use-i18n';

// The names of profile values. One that the catalogue doesn't know gives null, and its caller leaves it out.

const lookUp = (lang: Lang, key: string) => (hasText(key) ? translate(lang, key) : null);

/** As others read it: nothing of a job that a person would rather not tell. */
export function jobLabel(lang: Lang, job: Job | null): string | null {
  if (!job || job.key === 'undisclosed') return null;
  if (job.key === 'custom') return job.custom;
  return lookUp(lang, `j3.job.short.${job.key}`) ?? lookUp(lang, `j3.job.${job.key}`);
}

const relationshipLabel = (lang: Lang, status: string | null) =>
  status ? lookUp(lang, `j3.rel.${status}`) : null;
const petLabel = (lang: Lang, pet: string) => lookUp(lang, `j3.pets.${pet}`);
const interestLabel = (lang: Lang, sub: string) => lookUp(lang, `j3.int.${sub}`);
/** What someone looks for, in the words of a family of texts. */
export const goalText = (
  lang: Lang,
  family: 'j3.intent' | 'j3.intent.line' | 'j4.card.goal',
  goal: string | null | undefined,
) => (goal ? lookUp(lang, `${family}.${goal}`) : null);
export const promptQuestion = (lang: Lang, key: string) => lookUp(lang, `j3.prompts.${key}`);
export const aboutValue = (lang: Lang, group: string, value: string) =>
  lookUp(lang, `about.${group}.${value}`);

export const nameIn = (lang: Lang, { nameFa, nameEn }: NamePair) => (lang === 'fa' ? nameFa : nameEn);

/** The city of a deck's basis or of the own location; empty when there is none. */
export const cityIn = (lang: Lang, place?: Pick<DeckBasis, 'cityName' | 'cityNameEn'> | null): string =>
  (lang === 'en' ? (place?.cityNameEn ?? place?.cityName) : place?.cityName) ?? '';

/** In the person's own calendar, whatever the language of the app. */
export function monthName({ birthMonthIn }: { birthMonthIn: CalendarMonth | null }): string | null {
  if (!birthMonthIn) return null;
  const names = birthMonthIn.calendar === 'jalali' ? JALALI_MONTHS_FA : GREGORIAN_MONTHS_EN;
  return names[birthMonthIn.month - 1] ?? null;
}

/** The ending of the keys of texts that speak of this person. */
export const genderKey = (gender: Gender | null | undefined) =>
  gender === 'woman' || gender === 'man' ? gender : 'other';

/** An English word in the middle of a sentence: names and acronyms keep their capital. */
export const lowerFirst = (label: string): string =>
  /^(Persian|Iranian|Nowruz|Yalda|[A-Z]{2,})\b/.test(label)
    ? label
    : label.charAt(0).toLowerCase() + label.slice(1);

/** An interest as it reads in the middle of a sentence. */
export function interestTopic(lang: Lang, sub: string): string | null {
  const label = interestLabel(lang, sub);
  return label && lowerFirst(label);
}

type SharedGround = Pick<CardBoth, 'goal' | 'city' | 'subs' | 'noSmoking'>;

/** What follows "Both:". */
export function bothItems(lang: Lang, { goal, city, subs, noSmoking }: SharedGround): string[] {
  return [
    goal && lookUp(lang, `j4.card.both.goal.${goal}`),
    city && nameIn(lang, city),
    ...subs.map((sub) => interestTopic(lang, sub)),
    noSmoking && translate(lang, 'j4.card.both.noSmoking'),
  ].filter((item): item is string => !!item);
}

type StarterCard = Pick<ProfileCard, 'starter' | 'gender' | 'places'>;

/** What to ask this person first. */
export function starterLine(lang: Lang, { starter, gender, places }: StarterCard): string | null {
  if (!starter) return null;
  const who = genderKey(gender);
  switch (starter.kind) {
    case 'interest': {
      if (starter.key === 'sport_hiking') return translate(lang, `j4.starter.hiking.${who}`);
      const topic = interestTopic(lang, starter.key);
      return topic && translate(lang, `j4.starter.interest.${who}`, { topic });
    }
    case 'prompt': {
      const question = promptQuestion(lang, starter.key);
      return question && translate(lang, `j4.starter.prompt.${who}`, { prompt: question.replace(/…$/, '') });
    }
    case 'place': {
      const place = places.find(({ id }) => id === starter.id);
      return place ? translate(lang, `j4.starter.place.${who}`, { place: nameIn(lang, place) }) : null;
    }
  }
}

/** The labels in the language of the app. */
export function useLabels() {
  const { lang } = useI18n();
  return {
    lang,
    job: (job: Job | null) => jobLabel(lang, job),
    relationship: (status: string | null) => relationshipLabel(lang, status),
    pet: (pet: string) => petLabel(lang, pet),
    interest: (sub: string) => interestLabel(lang, sub),
    prompt: (key: string) => promptQuestion(lang, key),
    both: (both: SharedGround) => bothItems(lang, both),
    starter: (card: StarterCard) => starterLine(lang, card),
  };
}

/** For the member's own job, which is never left out. */
export function useJobLabel(): (job: Job | null) => string | null {
  const { lang } = useI18n();
  return (job) => {
    if (job?.key === 'undisclosed') return translate(lang, 'j3.job.undisclosed');
    return job && (jobLabel(lang, job) ?? (job.key === 'custom' ? '' : job.key));
  };
}
