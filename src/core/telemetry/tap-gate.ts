import { msSince } from '../ms-since';

/** Page coordinates, and the time in milliseconds. */
export interface TouchPoint {
  x: number;
  y: number;
  t: number;
}

/** How many taps were reported since `windowStart`. */
export interface TapWindow {
  windowStart: number;
  count: number;
}

const THROTTLE_MS = 150;
const HOUR_MS = 3_600_000;
const HOUR_CAP = 300;
const RAGE_MS = 700;
const RAGE_RADIUS = 24;
const RAGE_COUNT = 3;

const distance = (a: TouchPoint, b: TouchPoint): number => Math.hypot(a.x - b.x, a.y - b.y);

const isTapWindow = (stored: unknown): stored is TapWindow => {
  const { windowStart, count } = (stored ?? {}) as Partial<TapWindow>;
  return Number.isFinite(windowStart) && Number.isFinite(count);
};

interface GateParts {
  /** The stored window, if any. */
  initial: unknown;
  onCount: (window: TapWindow) => void;
}

/** Decides which taps are reported, and which belong to a burst on one spot. */
export function createTapGate({ initial, onCount }: GateParts) {
  let { windowStart, count }: TapWindow = isTapWindow(initial)
    ? initial
    : { windowStart: -Infinity, count: 0 };
  let lastSent = -Infinity;
  let recent: TouchPoint[] = [];

  return (point: TouchPoint): { send: boolean; rage: boolean } => {
    // A refused tap still counts toward a burst.
    recent = [...recent.filter(({ t }) => msSince(t, point.t) < RAGE_MS), point];
    const rage = recent.filter((other) => distance(other, point) <= RAGE_RADIUS).length >= RAGE_COUNT;

    if (msSince(lastSent, point.t) < THROTTLE_MS) return { send: false, rage };
    if (msSince(windowStart, point.t) >= HOUR_MS) {
      windowStart = point.t;
      count = 0;
    }
    if (count >= HOUR_CAP) return { send: false, rage };
    count++;
    lastSent = point.t;
    onCount({ windowStart, count });
    return { send: true, rage };
  };
}
