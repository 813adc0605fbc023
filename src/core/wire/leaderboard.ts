import type { IsoTime } from './common';

export type PeriodKind = 'week' | 'month';

/** Nobody can be recognised by a row: it carries no id, no name and no photo. */
export interface LeaderboardRow {
  /** Equal points share a place. */
  place: number;
  points: number;
  nickname: string | null;
  isMe: boolean;
  /** The nickname is withheld until it is reviewed. */
  hidden: boolean;
}

export interface LeaderboardMe {
  points: number;
  place: number | null;
  gapToNext: number | null;
  nextPlace: number | null;
  outsideTop50: boolean;
  pointsTo50: number;
}

export interface LeaderboardPeriod {
  key: string;
  kind: PeriodKind;
  startsAt: IsoTime;
  /** The last day of the period. */
  endsAt: IsoTime;
  status: 'final' | 'ongoing';
  /** The place among the `count` periods that can be paged, the oldest being 0. */
  index: number;
  count: number;
  prevKey: string | null;
  nextKey: string | null;
}

/** A podium finish in a week that is over; the app announces it once. */
export interface LeaderboardAchievement {
  periodKey: string;
  place: number;
  start: IsoTime;
  end: IsoTime;
}

export interface LeaderboardPage {
  rows: LeaderboardRow[];
  me: LeaderboardMe | null;
  joined: boolean;
  verified: boolean;
  nickname: string | null;
  period: LeaderboardPeriod | null;
  achievement?: LeaderboardAchievement | null;
}
