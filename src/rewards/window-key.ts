import { TEHRAN_OFFSET_MIN } from '@/i18n/dates';

/** Until the rules are known. */
export const SETTLE_HOUR = 10;

/** The points day that a moment belongs to: it turns at the settle hour of Tehran. */
export function windowKey(time: number, settleHour = SETTLE_HOUR): string {
  return new Date(time + (TEHRAN_OFFSET_MIN - 60 * settleHour) * 60_000).toISOString().slice(0, 10);
}
