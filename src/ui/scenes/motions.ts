import type { LayerSpec } from './Scene';
import { APPEAR, between, EASE } from './track';

/** A part of a drawing that takes its place. */
export const arrive = {
  duration: 420,
  ease: EASE.turn,
  ty: between(8, 0),
  op: APPEAR,
} satisfies LayerSpec;

/** A part that fades in where it stands. */
export const appear = (delay: number, duration = 420): LayerSpec => ({
  delay,
  duration,
  ease: EASE.out,
  op: APPEAR,
});

/** A lamp with a loose contact. */
export const flicker = {
  duration: 900,
  ease: EASE.inOut,
  op: [
    [0, 0.2, 0.4, 0.6, 1],
    [1, 0.2, 0.9, 0.3, 1],
  ],
} satisfies LayerSpec;

/** A star. */
export const twinkle = {
  duration: 2400,
  iterations: 2,
  ease: EASE.inOut,
  op: [
    [0, 0.5, 1],
    [0.25, 1, 0.25],
  ],
} satisfies LayerSpec;
