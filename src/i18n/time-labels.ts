import { digits } from '@/core/digits';
import { formatDate, toJalali, type CivilDate } from './dates';
import { translate, type Lang } from './translate';

// Conversations go by the phone's own clock and calendar, not by Tehran's.

type Time = string | number | Date;

const DAY_MS = 86_400_000;
const WEEKDAYS = ['0', '1', '2', '3', '4', '5', '6'] as const;

const twoDigits = (value: number) => String(value).padStart(2, '0');
const civil = (at: Date): CivilDate => ({ y: at.getFullYear(), m: at.getMonth() + 1, d: at.getDate() });

export function clockTime(time: Time, lang: Lang): string {
  const at = new Date(time);
  return digits(`${twoDigits(at.getHours())}:${twoDigits(at.getMinutes())}`, lang);
}

const dayPart = (hour: number): string => {
  if (hour < 3) return 'شب';
  if (hour < 12) return 'صبح';
  if (hour < 13) return 'ظهر';
  if (hour < 16) return 'بعدازظهر';
  return hour < 19 ? 'عصر' : 'شب';
};

/** As one says it: "4 pm", in Persian with the part of the day. */
export function spokenHour(hour: number, minute: number, lang: Lang): string {
  const clock = `${hour % 12 || 12}${minute ? `:${twoDigits(minute)}` : ''}`;
  return lang === 'en' ? `${clock} ${hour < 12 ? 'am' : 'pm'}` : `${digits(clock, lang)} ${dayPart(hour)}`;
}

/** The midnight that began this day. */
export const dayKey = (time: Time): number => new Date(time).setHours(0, 0, 0, 0);

/** Rounded: a day on which the clocks change is an hour off. */
export const daysBack = (time: Time, now: Time) => Math.round((dayKey(now) - dayKey(time)) / DAY_MS);

/** Today, yesterday, a day of the last week by its name, an earlier one by its date. */
export function dayLabel(time: Time, now: Time, lang: Lang): string {
  const at = new Date(time);
  const back = daysBack(at, now);
  if (back <= 0) return translate(lang, 'j5.day.today');
  if (back === 1) return translate(lang, 'j5.day.yesterday');
  if (back < 7) return translate(lang, `j5.day.${WEEKDAYS[at.getDay()]}`);
  const yearOf = (date: Date) => (lang === 'fa' ? toJalali(civil(date)).y : date.getFullYear());
  return formatDate(civil(at), lang, { year: yearOf(at) !== yearOf(new Date(now)) });
}

/** The clock for today, else the day. */
export const hitTime = (time: Time, now: Time, lang: Lang): string =>
  daysBack(time, now) <= 0 ? clockTime(time, lang) : dayLabel(time, now, lang);

/** Whole seconds as minutes and seconds; minutes grow past 59. */
export function duration(seconds: number, lang: Lang, padMinutes = false): string {
  const whole = Math.max(0, Math.floor(seconds));
  const minutes = Math.floor(whole / 60);
  return digits(`${padMinutes ? twoDigits(minutes) : minutes}:${twoDigits(whole % 60)}`, lang);
}
