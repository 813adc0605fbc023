import { isoDate, TEHRAN_OFFSET_MIN, tehranDate } from '@/i18n/dates';
import { spokenHour } from '@/i18n/time-labels';
import type { Lang } from '@/i18n/translate';

const DAY_MS = 86_400_000;

export interface ResetTime {
  day: 'today' | 'tomorrow';
  clock: string;
}

/** When the day's limit begins anew, as it is said in Tehran; null when that is past, unknown or after tomorrow. */
export function resetWhen(resetsAt: string | null, now: number, lang: Lang): ResetTime | null {
  const at = Date.parse(resetsAt ?? '');
  if (!(at > now)) return null;
  const fallsOn = (instant: number) => isoDate(tehranDate(instant)) === isoDate(tehranDate(at));
  if (!fallsOn(now) && !fallsOn(now + DAY_MS)) return null;

  const there = new Date(at + TEHRAN_OFFSET_MIN * 60_000);
  return {
    day: fallsOn(now) ? 'today' : 'tomorrow',
    clock: spokenHour(there.getUTCHours(), there.getUTCMinutes(), lang),
  };
}
