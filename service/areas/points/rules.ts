import type { PointsRules } from '@/core/wire/points';

/** Points from one station of the journey to the next. */
export const STATION = 10_000;

export const RULES: PointsRules = {
  perAction: 20,
  hourCap: 30,
  featureHourCap: 10,
  runGapSec: 120,
  firstOpen: 100,
  dailyCap: 3_000,
  settleHour: 10,
  stations: 10,
  redeemCost: 10 * STATION,
};
