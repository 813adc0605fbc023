import { jalaaliMonthLength, toGregorian, toJalaali } from 'jalaali-js';

import type { LeaderboardPeriod, PeriodKind } from '@/core/wire/leaderboard';

import { refuse } from '../../kit/refusal';
import { DAY, iso } from '../../kit/time';
import { pointsDay } from '../points/books';

const KEPT_DAYS = 365;

/** Points days by their dates, the last one included. */
export interface Period {
  kind: PeriodKind;
  key: string;
  first: string;
  last: string;
}

const addDays = (date: string, days: number): string => iso(Date.parse(date) + days * DAY).slice(0, 10);

const dateOf = (year: number, month: number, day: number): string => {
  const { gy, gm, gd } = toGregorian(year, month, day);
  return iso(Date.UTC(gy, gm - 1, gd)).slice(0, 10);
};

const PERIOD_OF: Record<PeriodKind, (day: string) => Period> = {
  /** Saturday to Friday. */
  week(day) {
    const first = addDays(day, -((new Date(day).getUTCDay() + 1) % 7));
    return { kind: 'week', key: first, first, last: addDays(first, 6) };
  },
  /** As the Jalali calendar has it. */
  month(day) {
    const [y, m, d] = day.split('-').map(Number);
    const { jy, jm } = toJalaali(y, m, d);
    return {
      kind: 'month',
      key: `${jy}-${String(jm).padStart(2, '0')}`,
      first: dateOf(jy, jm, 1),
      last: dateOf(jy, jm, jalaaliMonthLength(jy, jm)),
    };
  },
};

const lastLockedDay = (now: number): string => pointsDay(now - DAY);

const isFinal = ({ last }: Period, now: number): boolean => last <= lastLockedDay(now);

/**
 * What there is to page through, the oldest first. A period comes up once a day of it has locked in: until then
 * there is nothing in it, and the result of the one before stays in front.
 */
function periodsOf(kind: PeriodKind, now: number): Period[] {
  const day = lastLockedDay(now);
  const periods: Period[] = [];
  for (
    let period = PERIOD_OF[kind](day);
    period.last > addDays(day, -KEPT_DAYS);
    period = PERIOD_OF[kind](addDays(period.first, -1))
  )
    periods.unshift(period);
  return periods;
}

export const lastFinalWeek = (now: number): Period => PERIOD_OF.week(addDays(lastLockedDay(now), -6));

/** One page of the sequence; without a key the latest. */
export function pageOf(kind: PeriodKind, key: string | undefined, now: number) {
  const periods = periodsOf(kind, now);
  const index = key ? periods.findIndex((period) => period.key === key) : periods.length - 1;
  const period = periods[index] ?? refuse(404, 'PERIOD_NOT_FOUND');
  const wire: LeaderboardPeriod = {
    key: period.key,
    kind,
    startsAt: period.first,
    endsAt: period.last,
    status: isFinal(period, now) ? 'final' : 'ongoing',
    index,
    count: periods.length,
    prevKey: periods[index - 1]?.key ?? null,
    nextKey: periods[index + 1]?.key ?? null,
  };
  return { period, wire };
}
