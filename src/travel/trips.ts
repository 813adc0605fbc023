import type { Lang } from '@/core/prefs';
import { serviceNow } from '@/core/service-clock';
import type { Travel } from '@/core/wire/location';
import { formatDate, TEHRAN_OFFSET_MIN, tehranDate } from '@/i18n/dates';

/** Lengths offered for a trip, in days. */
export const TRIP_DAYS = [3, 7, 14, 30] as const;
export const DEFAULT_TRIP_DAYS = 7;
const MAX_TRIP_DAYS = 30;

const tehranDay = (time: number) => Math.floor((time + TEHRAN_OFFSET_MIN * 60_000) / 86_400_000);

/** The days a trip still lasts, or else the fallback. */
export function daysForPick(trip: Travel | null | undefined, fallback: number, now = serviceNow()): number {
  const left = trip ? tehranDay(Date.parse(trip.endsAt)) - tehranDay(now) : NaN;
  return Math.min(MAX_TRIP_DAYS, Math.max(1, Number.isNaN(left) ? fallback : left));
}

const MINUTE = 60_000;
const DAY = 1_440 * MINUTE;

/** A trip ends by itself: when to look again, in ms. No timer lasts a month. */
export const lookAgainIn = ({ endsAt }: Travel, now = serviceNow()): number =>
  Math.min(DAY, Math.max(MINUTE, Date.parse(endsAt) - now || DAY));

export const tripCity = ({ cityName, cityNameEn }: Travel, lang: Lang): string =>
  lang === 'fa' ? cityName : cityNameEn || cityName;

export const tripDay = (time: string, lang: Lang): string =>
  formatDate(tehranDate(Date.parse(time)), lang, { year: false });
