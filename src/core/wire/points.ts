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
