import { digits } from '@/core/digits';
import { isoDate, TEHRAN_OFFSET_MIN, tehranDate } from '@/i18n/dates';
import type { Lang } from '@/i18n/translate';

const DAY_MS = 86_400_000;

export interface ResetTime {
  day: 'today' | 'tomorrow';
  clock: string;
  part: 'morning' | 'afternoon' | 'evening';
}

/** When the day's limit begins anew, as it is said in Tehran; null when that is past, unknown or after tomorrow. */
export function resetWhen(resetsAt: string | null, now: number, lang: Lang): ResetTime | null {
  const at = Date.parse(resetsAt ?? '');
  if (!(at > now)) return null;
  const fallsOn = (instant: number) => isoDate(tehranDate(instant)) === isoDate(tehranDate(at));
  if (!fallsOn(now) && !fallsOn(now + DAY_MS)) return null;

  const there = new Date(at + TEHRAN_OFFSET_MIN * 60_000);
  const [hour, minute] = [there.getUTCHours(), there.getUTCMinutes()];
  const minutes = minute ? `:${String(minute).padStart(2, '0')}` : '';
  return {
    day: fallsOn(now) ? 'today' : 'tomorrow',
    clock: digits(`${hour % 12 || 12}${minutes}`, lang),
    part: hour < 12 ? 'morning' : hour < 17 ? 'afternoon' : 'evening',
  };
}
