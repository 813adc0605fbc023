import type { PointsSummary } from '@/core/wire/points';
import { isoDate, tehranDate } from '@/i18n/dates';
import type { Lang } from '@/i18n/translate';

import { SETTLE_HOUR } from '../window-key';
import { settleAt } from '../wording';

export interface LockIn {
  /** The hour, as the texts want it. */
  at: string;
  /** Today's date in Tehran: until midnight a day's points lock in tomorrow, after it today. */
  date: string;
}

export const tehranDay = (time: number): string => isoDate(tehranDate(time));

/** What tells when points lock in; without a summary by the usual hour. */
export const lockInOf = (summary: PointsSummary | undefined, now: number, lang: Lang): LockIn => ({
  at: settleAt(summary?.rules.settleHour ?? SETTLE_HOUR, lang),
  date: tehranDay(now),
});
