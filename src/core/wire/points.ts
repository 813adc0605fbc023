import type { IsoTime } from './common';

/** The activities that earn points. */
export const POINTS_FEATURES = [
  'open_full_profile',
  'interest',
  'message_sent',
  'prompt_answered',
  'voice_note',
  'game_move',
  'reaction',
  'photo_added',
  'glance_viewed',
  'spot_saved',
] as const;
export type PointsFeature = (typeof POINTS_FEATURES)[number];

export interface PointsSummary {
  /** False hides every points surface. */
  enabled: boolean;
  available: number;
  lifetime: number;
  /** Points of the current day that are not locked in yet. */
  pending: number;
  outstandingCorrection?: number;
  rules: PointsRules;
  station: { size: number; toNext: number; toShow: number | null };
  hour: { used: number; cap: number; endsAt: IsoTime };
  window: { settlesAt: IsoTime };
  run: { lastEarnedAt: IsoTime | null; gapSec?: number };
  redeem: { cost: number };
}

export interface PointsRules {
  perAction: number;
  hourCap: number;
  featureHourCap: number;
  runGapSec: number;
  firstOpen: number;
  dailyCap: number;
  /** The hour, Tehran time, at which a points day ends. */
  settleHour: number;
  stations: number;
  redeemCost: number;
}

export interface PresenceResult {
  firstOpen: { awarded: boolean };
}

export const LEDGER_TYPES = ['EARN', 'REFERRAL_REWARD', 'ADMIN_AWARD', 'CORRECTION', 'EXPIRY'] as const;
export type LedgerType = (typeof LEDGER_TYPES)[number];

export interface LedgerEntry {
  id: string;
  type: LedgerType;
  /** Not locked in yet, refused, or locked in: only the last one has moved the balances. */
  state: 'pending' | 'not_counted' | 'locked';
  lifetimeDelta: number;
  availableDelta: number;
  /** The amount of a pending entry. */
  pending?: number;
  /** The amount of a refused entry. */
  notCounted?: number;
  /** Why it was refused. */
  reason?: string;
  /** Of a reversal: what is still to be taken from future points. */
  outstanding?: number;
  /** The points day, as "2025-03-01"; a whole timestamp is possible too. */
  day: string;
  at: IsoTime;
  linked?: { type: LedgerType; day: string };
}

export interface TodayItem {
  slot: string;
  feature: PointsFeature;
  done: boolean;
  points: number;
  /** The conversation in which it is the member's turn. */
  thread?: { id: string; name: string };
}

export interface PointsToday {
  items: TodayItem[];
}
