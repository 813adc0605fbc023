import type { Lang } from '@/core/prefs';
import { daysInMonth, tehranDate, toJalali, type CivilDate } from '@/i18n/dates';

/** By the calendar of the language; in a year without that day, the day before. */
export function isBirthday(born: CivilDate, lang: Lang, day = tehranDate()): boolean {
  const [birth, today] = lang === 'fa' ? [toJalali(born), toJalali(day)] : [born, day];
  return today.m === birth.m && today.d === Math.min(birth.d, daysInMonth(lang, today.y, today.m));
}
