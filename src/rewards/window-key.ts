import { TEHRAN_OFFSET_MIN } from '@/i18n/dates';

/** The points day that a moment belongs to: it turns at the settle hour of Tehran. */
export function windowKey(time: number, settleHour = 10): string {
  return new Date(time + (TEHRAN_OFFSET_MIN - 60 * settleHour) * 60_000).toISOString().slice(0, 10);
}
