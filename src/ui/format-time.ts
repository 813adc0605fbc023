import { digits } from '@/core/digits';
import {
  GREGORIAN_MONTHS_EN_SHORT,
  JALALI_MONTHS_FA,
  TEHRAN_OFFSET_MIN,
  tehranDate,
  toJalali,
} from '@/i18n/dates';
import type { Lang } from '@/i18n/translate';

type Time = string | number;

/** The day in Tehran: "5 Mar 2025", in Persian by the Jalali calendar. */
export function longDate(time: Time, lang: Lang, { year = true }: { year?: boolean } = {}): string {
  const date = tehranDate(new Date(time));
  const { y, m, d } = lang === 'fa' ? toJalali(date) : date;
  const months = lang === 'fa' ? JALALI_MONTHS_FA : GREGORIAN_MONTHS_EN_SHORT;
  return digits(`${d} ${months[m - 1]}${year ? ` ${y}` : ''}`, lang);
}

const hoursAndMinutes = (hours: number, minutes: number, lang: Lang): string =>
  digits(`${hours}:${String(minutes).padStart(2, '0')}`, lang);

/** On the phone's own clock. */
export function clockTime(time: Time, lang: Lang): string {
  const at = new Date(time);
  return hoursAndMinutes(at.getHours(), at.getMinutes(), lang);
}

/** A deadline beside its day in Tehran goes by the clock there as well. */
export function tehranClock(time: Time, lang: Lang): string {
  const there = new Date(new Date(time).getTime() + TEHRAN_OFFSET_MIN * 60_000);
  return hoursAndMinutes(there.getUTCHours(), there.getUTCMinutes(), lang);
}
