import type { CalendarMonth } from '@/core/wire/common';
import type { CardBoth } from '@/core/wire/discover';
import type { GameFace } from '@/core/wire/play';
import type { JobKey } from '@/core/wire/profile-options';
import { GREGORIAN_MONTHS_EN_SHORT, JALALI_MONTHS_FA } from '@/i18n/dates';
import { bothItems, interestTopic, jobLabel, monthName, nameIn } from '@/i18n/labels';
import { dotted } from '@/i18n/listed';
import { translate, type Lang } from '@/i18n/translate';

// What the games say about a person.

export const faceName = (lang: Lang, { firstName, age }: Pick<GameFace, 'firstName' | 'age'>): string =>
  age ? translate(lang, 'j4.card.nameAge', { name: firstName, age }) : firstName;

export const faceJob = (lang: Lang, { job }: Pick<GameFace, 'job'>) => jobLabel(lang, job);

/** In the person's own calendar, whatever the language of the app. */
export function shortMonth({ birthMonthIn: born }: Pick<GameFace, 'birthMonthIn'>): string | null {
  if (!born) return null;
  return (born.calendar === 'jalali' ? JALALI_MONTHS_FA : GREGORIAN_MONTHS_EN_SHORT)[born.month - 1] ?? null;
}

export function faceBorn(lang: Lang, face: Pick<GameFace, 'birthMonthIn'>): string | null {
  const month = shortMonth(face);
  return month && translate(lang, 'j8.face.born', { month });
}

function bothLine(lang: Lang, items: (string | null)[]): string | null {
  const line = dotted(...items);
  return line ? translate(lang, 'j8.face.both', { items: line }) : null;
}

export const faceBoth = (lang: Lang, { both: { sub, cityFa, cityEn } }: Pick<GameFace, 'both'>) =>
  bothLine(lang, [sub && interestTopic(lang, sub), lang === 'fa' ? cityFa : (cityEn ?? cityFa)]);

/** Shorter than the card's own line: the goal, one interest and the city. */
export const cardBoth = (lang: Lang, { goal, subs, city }: CardBoth) =>
  bothLine(lang, [
    ...bothItems(lang, { goal, subs: subs.slice(0, 1), city: null, noSmoking: false }),
    city && nameIn(lang, city),
  ]);

/** Whom a weekly focus puts first. A city alone is no focus. */
export function focusPreview(
  lang: Lang,
  job: JobKey | null,
  birthMonth: CalendarMonth | null,
  city: string | null,
): string {
  const month = monthName({ birthMonthIn: birthMonth });
  if (!job && !month) return translate(lang, 'j8.focus.preview.none');
  const what = job ? (month ? 'jobMonth' : 'job') : 'month';
  return translate(lang, `j8.focus.preview.${what}${city ? 'City' : ''}`, {
    jobs: job ? translate(lang, `j8.focus.${month ? 'plural' : 'pluralBare'}.${job}`) : '',
    month: month ?? '',
    city: city ?? '',
  });
}

/** Which of the day's three quotes is being guessed. */
export const quoteNo = (left: number): number => Math.min(3, Math.max(1, 4 - left));
