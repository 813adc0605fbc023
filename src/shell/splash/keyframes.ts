export const TURN_MS = 900;
export const WINK_MS = 5400;

/** [share of the phase, value], in ascending order. */
export type Track = readonly (readonly [p: number, value: number])[];

/** The value of a track at p; the curve, else a straight line, shapes every segment on its own. */
export function kf(p: number, track: Track, ease?: (k: number) => number): number {
  'worklet';
  // No destructuring: it would allocate in every frame.
  if (p <= track[0][0]) return track[0][1];
  for (let i = 1; i < track.length; i++) {
    const to = track[i];
    if (p > to[0]) continue;
    const from = track[i - 1];
    const k = to[0] > from[0] ? (p - from[0]) / (to[0] - from[0]) : 1;
    return from[1] + (to[1] - from[1]) * (ease ? ease(k) : k);
  }
  return track[track.length - 1][1];
}

/** The eye pops in, the arc draws itself, the word rises. */
// prettier-ignore
export const TURN = {
  dotScale: [[0, 0], [0.18, 1.14], [0.26, 1], [1, 1]],
  arcDraw: [[0, 0], [0.13, 0], [0.6, 1], [1, 1]],
  word: [[0, 0], [0.42, 0], [0.73, 1], [1, 1]],
} as const satisfies Record<string, Track>;

/** The face looks up, raises its brow, winks and comes back to rest. Lengths in units of the drawing, angles in degrees. */
// prettier-ignore
export const WINK = {
  moveX: [
    [0, 0], [0.167, 0], [0.285, 23.5], [0.315, 22], [0.333, 22], [0.356, 19.5],
    [0.389, 22], [0.667, 22], [0.78, -1], [0.815, 0], [1, 0],
  ],
  moveY: [
    [0, 0], [0.167, 0], [0.285, -11], [0.315, -10], [0.333, -10], [0.356, -9],
    [0.389, -10], [0.667, -10], [0.78, 0.5], [0.815, 0], [1, 0],
  ],
  eyeX: [
    [0, 1], [0.167, 1], [0.315, 0.8], [0.407, 0.8], [0.426, 0.96], [0.434, 0.96], [0.491, 0.96],
    [0.499, 0.9], [0.515, 0.78], [0.537, 0.8], [0.667, 0.8], [0.815, 1], [1, 1],
  ],
  eyeY: [
    [0, 1], [0.167, 1], [0.315, 0.8], [0.407, 0.8], [0.426, 0.12], [0.434, 0.12], [0.491, 0.12],
    [0.499, 0.3], [0.515, 0.9], [0.537, 0.8], [0.667, 0.8], [0.815, 1], [1, 1],
  ],
  eyeOpacity: [[0, 1], [0.426, 1], [0.434, 0], [0.491, 0], [0.499, 1], [1, 1]],
  lash: [[0, 0], [0.424, 0], [0.434, 1], [0.491, 1], [0.499, 0], [1, 0]],
  catchLight: [
    [0, 0], [0.24, 0], [0.315, 1], [0.407, 1], [0.418, 0],
    [0.505, 0], [0.537, 1], [0.64, 1], [0.72, 0], [1, 0],
  ],
  smileX: [[0, 0], [0.167, 0], [0.315, 8], [0.407, 8], [0.43, 8], [0.667, 8], [0.815, 0], [1, 0]],
  smileY: [
    [0, 0], [0.167, 0], [0.315, -2], [0.407, -2], [0.43, -3],
    [0.491, -3], [0.537, -2], [0.667, -2], [0.815, 0], [1, 0],
  ],
  smileRotate: [
    [0, 0], [0.167, 0], [0.315, 22], [0.407, 22], [0.43, 12],
    [0.491, 12], [0.537, 16], [0.667, 16], [0.815, 0], [1, 0],
  ],
  smileScale: [[0, 1], [0.167, 1], [0.315, 0.84], [0.667, 0.84], [0.815, 1], [1, 1]],
  /** 1 = not drawn yet, 0 = drawn, -1 = wiped away. */
  browDraw: [[0, 1], [0.24, 1], [0.333, 0], [0.667, 0], [0.74, -1], [1, -1]],
  browY: [[0, 0], [0.333, 0], [0.389, -3], [0.426, 2], [0.491, 2], [0.537, -2], [0.667, 0], [1, 0]],
  browRotate: [[0, 0], [0.333, 0], [0.389, -6], [0.426, 4], [0.491, 4], [0.537, -4], [0.667, 0], [1, 0]],
  head: [[0, 0], [0.389, 0], [0.43, -5], [0.491, -5], [0.556, 0], [1, 0]],
  rayOpacity: [[0, 0], [0.426, 0], [0.45, 1], [0.51, 0], [1, 0]],
  rayScale: [[0, 0.5], [0.426, 0.5], [0.45, 1], [0.51, 1.25], [1, 1.25]],
} as const satisfies Record<string, Track>;
