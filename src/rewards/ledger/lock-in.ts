import type { PointsSummary } from '@/core/wire/points';
import { isoDate, tehranDate } from '@/i18n/dates';
import type { Lang } from '@/i18n/translate';

import { SETTLE_HOUR, windowKey } from '../window-key';
import { settleAt } from '../wording';

export interface LockIn {
  /** The hour, as the texts want it. */
  at: string;
  /** Until midnight the points of the current day lock in tomorrow, after it today. */
  today: boolean;
}

const tehranDay = (at: number) => isoDate(tehranDate(at));

/** When the points of the current day lock in; without a summary by the usual hour. */
export function lockInOf(summary: PointsSummary | undefined, now: number, lang: Lang): LockIn {
  const today = tehranDay(now);
  return {
    at: settleAt(summary?.rules.settleHour ?? SETTLE_HOUR, lang),
    today: summary ? tehranDay(Date.parse(summary.window.settlesAt)) <= today : windowKey(now) < today,
  };
}
