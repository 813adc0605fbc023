import type { Lang } from '@/core/prefs';
import { serviceNow } from '@/core/service-clock';
import {
  ageOn,
  daysInMonth,
  fromJalali,
  parseIsoDate,
  tehranDate,
  toJalali,
  type CivilDate,
} from '@/i18n/dates';

/** In the calendar of the language: Jalali in Persian, Gregorian in English. */
export interface BirthDate {
  year: number;
  month: number;
  day: number;
}

export type BirthDatePick = { [part in keyof BirthDate]: number | null };

const EMPTY: BirthDatePick = { year: null, month: null, day: null };

const EARLIEST: Record<Lang, number> = { fa: 1300, en: 1921 };
const ADULT = 18;

export const calendarOf = (lang: Lang): 'jalali' | 'gregorian' => (lang === 'fa' ? 'jalali' : 'gregorian');

const yearIn = (lang: Lang, now: number): number => {
  const today = tehranDate(now);
  return lang === 'fa' ? toJalali(today).y : today.y;
};

/** The years offered and the one in sight at first. */
export function yearRange(lang: Lang, now = serviceNow()) {
  const last = yearIn(lang, now) - ADULT;
  return { first: EARLIEST[lang], last, start: last - 12 };
}

const LEAP_YEAR: Record<Lang, number> = { fa: 1403, en: 2024 };

/** As long as the year is open, the month has the days of a leap year. */
export function daysToShow(lang: Lang, month: number | null, year: number | null): number {
  if (month === null) return lang === 'fa' ? 30 : 31;
  return daysInMonth(lang, year ?? LEAP_YEAR[lang], month);
}

/** Takes back a day that the month doesn't have. */
export function settle(lang: Lang, pick: BirthDatePick): BirthDatePick {
  const fits = pick.day === null || pick.day <= daysToShow(lang, pick.month, pick.year);
  return fits ? pick : { ...pick, day: null };
}

export const isComplete = (pick: BirthDatePick): pick is BirthDate =>
  pick.year !== null && pick.month !== null && pick.day !== null;

export function toGregorian(lang: Lang, { year: y, month: m, day: d }: BirthDate): CivilDate {
  return lang === 'fa' ? fromJalali({ y, m, d }) : { y, m, d };
}

export function pickOfSaved(lang: Lang, iso: string | null): BirthDatePick {
  if (!iso) return EMPTY;
  const saved = parseIsoDate(iso);
  const { y, m, d } = lang === 'fa' ? toJalali(saved) : saved;
  return { year: y, month: m, day: d };
}

export const ageOf = (lang: Lang, date: BirthDate, now = serviceNow()): number =>
  ageOn(toGregorian(lang, date), tehranDate(now));
