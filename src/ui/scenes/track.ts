/** Control points x1, y1, x2, y2 of a curve from (0, 0) to (1, 1). */
export type Ease = readonly [number, number, number, number];

export const EASE = {
  turn: [0.2, 0.7, 0.1, 1],
  move: [0.4, 0, 0.2, 1],
  out: [0, 0, 0.58, 1],
  in: [0.42, 0, 1, 1],
  inOut: [0.42, 0, 0.58, 1],
  spring: [0.3, 1.4, 0.5, 1],
} as const satisfies Record<string, Ease>;

/** Ascending times from 0 to 1 and the values at them; two equal times make a jump. */
export type Track = readonly [times: readonly number[], values: readonly number[]];

/** An even run between two values. */
export const between = (from: number, to: number): Track => [
  [0, 1],
  [from, to],
];

export const APPEAR = between(0, 1);

function curve(ease: Ease, x: number): number {
  'worklet';
  const [x1, y1, x2, y2] = ease;
  const cx = 3 * x1;
  const bx = 3 * (x2 - x1) - cx;
  const ax = 1 - cx - bx;
  const cy = 3 * y1;
  const by = 3 * (y2 - y1) - cy;
  const ay = 1 - cy - by;
  let u = x;
  for (let step = 0; step < 8; step++) {
    const error = ((ax * u + bx) * u + cx) * u - x;
    const slope = (3 * ax * u + 2 * bx) * u + cx;
    if (Math.abs(error) < 1e-5 || Math.abs(slope) < 1e-6) break;
    u -= error / slope;
  }
  u = Math.min(1, Math.max(0, u));
  return ((ay * u + by) * u + cy) * u;
}

/** The value of a track at a time; the curve runs anew between every two keyframes. */
export function sample(track: Track | undefined, time: number, rest: number, ease?: Ease): number {
  'worklet';
  if (!track) return rest;
  const [times, values] = track;
  const last = times.length - 1;
  if (time <= times[0]) return values[0];
  if (time >= times[last]) return values[last];
  let next = 1;
  while (times[next] < time) next++;
  const span = times[next] - times[next - 1];
  const local = span === 0 ? 1 : (time - times[next - 1]) / span;
  const from = values[next - 1];
  return from + (values[next] - from) * (ease ? curve(ease, local) : local);
}
