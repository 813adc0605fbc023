import { digits } from '@/core/digits';
import { GREGORIAN_MONTHS_EN_SHORT, JALALI_MONTHS_FA, tehranDate, toJalali } from '@/i18n/dates';
import type { Lang } from '@/i18n/translate';

type Time = string | number;

/** The day in Tehran: "5 Mar 2025", in Persian by the Jalali calendar. */
export function longDate(time: Time, lang: Lang, { year = true }: { year?: boolean } = {}): string {
  const date = tehranDate(new Date(time));
  const { y, m, d } = lang === 'fa' ? toJalali(date) : date;
  const months = lang === 'fa' ? JALALI_MONTHS_FA : GREGORIAN_MONTHS_EN_SHORT;
  return digits(`${d} ${months[m - 1]}${year ? ` ${y}` : ''}`, lang);
}

/** Hours and minutes on the phone's own clock. */
export function clockTime(time: Time, lang: Lang): string {
  const at = new Date(time);
  return digits(`${at.getHours()}:${String(at.getMinutes()).padStart(2, '0')}`, lang);
}
