import type { Track } from '@/ui/scenes/track';

/** An even run between two values. */
export const run = (from: number, to: number): Track => [
  [0, 1],
  [from, to],
];

export const APPEAR = run(0, 1);
