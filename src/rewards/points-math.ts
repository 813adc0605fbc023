import type { PointsSummary } from '@/core/wire/points';

/** Today's points count at once, before they lock in. */
export const chipBalance = ({ available, pending }: Pick<PointsSummary, 'available' | 'pending'>): number =>
  available + pending;

/** In whole tenths, rounded down: the gauge is full only at the station. */
export function stationProgress({ station: { size, toNext } }: Pick<PointsSummary, 'station'>): number {
  if (size <= 0 || toNext <= 0) return 1;
  return Math.floor((Math.max(0, size - toNext) * 10) / size) / 10;
}

/** Whether the member's run of earnings has gone quiet. */
export const isHollow = (lastEarnMs: number | null, gapSec: number, nowMs: number): boolean =>
  lastEarnMs === null || nowMs - lastEarnMs > gapSec * 1_000;
