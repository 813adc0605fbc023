import type { LedgerEntry } from '@/core/wire/points';

/** The drawing runs over the top of a circle, from left to right in both languages; degrees count clockwise. */
export const BOX = { width: 300, height: 186 };
const CENTRE = { x: 150, y: 160 };
const RADIUS = 126;
const START = 200;
const END = 340;

/** Where the gift stands; the track ends a little before it. */
export const GIFT_AT = END;
export const TRACK_END = 330;
export const stationAt = (station: number): number => START + 14 * station;

export interface Point {
  x: number;
  y: number;
}

export function pointAt(degrees: number): Point {
  const a = (degrees * Math.PI) / 180;
  return { x: CENTRE.x + RADIUS * Math.cos(a), y: CENTRE.y + RADIUS * Math.sin(a) };
}

/** How far the way to the goal has come. */
export const degreesFor = (balance: number, goal: number): number =>
  START + (END - START) * Math.min(1, Math.max(0, balance / goal || 0));

const at = (degrees: number) => {
  const { x, y } = pointAt(degrees);
  return `${x.toFixed(2)} ${y.toFixed(2)}`;
};

/** The path from the start to there. */
export const arc = (degrees: number): string => `M${at(START)} A${RADIUS} ${RADIUS} 0 0 1 ${at(degrees)}`;

export const lengthTo = (degrees: number): number => (RADIUS * (degrees - START) * Math.PI) / 180;

const RECENT_MS = 691_200_000;

/** In how many days the goal is reached if the days to come are like those of the last week; null when unknown. */
export function paceDays(
  entries: LedgerEntry[],
  available: number,
  goal: number,
  now: number,
): number | null {
  if (available >= goal) return null;
  const days = entries.filter(
    ({ type, state, lifetimeDelta, at: written }) =>
      type === 'EARN' && state === 'locked' && lifetimeDelta > 0 && now - Date.parse(written) <= RECENT_MS,
  );
  if (!days.length) return null;
  const mean = days.reduce((total, { lifetimeDelta }) => total + lifetimeDelta, 0) / days.length;
  return Math.max(1, Math.ceil((goal - available) / mean));
}
