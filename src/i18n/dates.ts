import { jalaaliMonthLength, toGregorian, toJalaali } from 'jalaali-js';

import { faDigits } from '@/core/digits';
import type { Lang } from '@/core/prefs';

/** Gregorian unless a function says otherwise; months count from 1. */
export interface CivilDate {
  y: number;
  m: number;
  d: number;
}

export interface DateOptions {
  year?: boolean;
  longMonth?: boolean;
}

/** Tehran keeps this offset from UTC all year. */
export const TEHRAN_OFFSET_MIN = 210;

export const JALALI_MONTHS_FA = [
  'فروردین',
  'اردیبهشت',
  'خرداد',
  'تیر',
  'مرداد',
  'شهریور',
  'مهر',
  'آبان',
  'آذر',
  'دی',
  'بهمن',
  'اسفند',
] as const;

export const GREGORIAN_MONTHS_EN = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
] as const;

export const GREGORIAN_MONTHS_EN_SHORT = GREGORIAN_MONTHS_EN.map((name) => name.slice(0, 3));

/** The day in Tehran, whatever zone the phone is set to. */
export function tehranDate(instant: number | Date = Date.now()): CivilDate {
  const there = new Date(Number(instant) + TEHRAN_OFFSET_MIN * 60_000);
  return { y: there.getUTCFullYear(), m: there.getUTCMonth() + 1, d: there.getUTCDate() };
}

export function toJalali({ y, m, d }: CivilDate): CivilDate {
  const { jy, jm, jd } = toJalaali(y, m, d);
  return { y: jy, m: jm, d: jd };
}

export function fromJalali({ y, m, d }: CivilDate): CivilDate {
  const { gy, gm, gd } = toGregorian(y, m, d);
  return { y: gy, m: gm, d: gd };
}

/** Of the Jalali month in Persian, of the Gregorian one in English. */
export const daysInMonth = (lang: Lang, year: number, month: number): number =>
  lang === 'fa' ? jalaaliMonthLength(year, month) : new Date(Date.UTC(year, month, 0)).getUTCDate();

export function formatDate(date: CivilDate, lang: Lang, options: DateOptions = {}): string {
  const { year = true, longMonth = false } = options;
  if (lang === 'fa') {
    const { y, m, d } = toJalali(date);
    const day = `${d} ${JALALI_MONTHS_FA[m - 1]}`;
    return faDigits(year ? `${day} ${y}` : day);
  }
  const month = (longMonth ? GREGORIAN_MONTHS_EN : GREGORIAN_MONTHS_EN_SHORT)[date.m - 1];
  return year ? `${month} ${date.d}, ${date.y}` : `${date.d} ${month}`;
}

export const birthMonthName = (date: CivilDate, lang: Lang): string =>
  lang === 'fa' ? JALALI_MONTHS_FA[toJalali(date).m - 1] : GREGORIAN_MONTHS_EN[date.m - 1];

/** Whole years; both dates are Gregorian. */
export function ageOn(birth: CivilDate, day: CivilDate = tehranDate()): number {
  const hadBirthday = day.m > birth.m || (day.m === birth.m && day.d >= birth.d);
  return day.y - birth.y - (hadBirthday ? 0 : 1);
}

const twoDigits = (value: number): string => String(value).padStart(2, '0');

export const isoDate = ({ y, m, d }: CivilDate): string => `${y}-${twoDigits(m)}-${twoDigits(d)}`;

/** The date as written, also at the head of a timestamp; not the Tehran day of that instant. */
export function parseIsoDate(text: string): CivilDate {
  const [y, m, d] = text.slice(0, 10).split('-').map(Number);
  return { y, m, d };
}
