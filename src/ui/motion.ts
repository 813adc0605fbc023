import { createContext, use } from 'react';
import { Easing } from 'react-native-reanimated';

import { layoutAnimation } from './layout-animation';
import { motion } from './tokens';

/** Durations in ms. */
export const D = {
  instant: motion.instant,
  fast: motion.fast,
  retract: motion.retract,
  exitShort: motion.exitShort,
  base: motion.base,
  glance: motion.glance,
  slow: motion.slow,
  story: motion.story,
} as const;

export const E = {
  /** Entrances. */
  turn: Easing.bezier(...motion.easeTurn),
  /** Exits. */
  leave: Easing.bezier(...motion.easeLeave),
  /** Moves between two resting states. */
  move: Easing.bezier(...motion.easeMove),
  dot: Easing.bezier(0.3, 1.4, 0.5, 1),
  knob: Easing.bezier(0.3, 1.35, 0.5, 1),
  cssEaseOut: Easing.bezier(0, 0, 0.58, 1),
  cssEaseInOut: Easing.bezier(0.42, 0, 0.58, 1),
  linear: Easing.linear,
} as const;

export const SPRING_DOT = { ...motion.springDot, overshootClamping: false } as const;

/** The fade that stands in for every movement under reduced motion. */
export const RM_FADE = 200;

export const PRESS = { scale: 0.96, tabScale: 0.92, duration: D.fast } as const;

/** Component timings in ms, distances in points. */
export const DL = {
  dotIn: { duration: D.base, peak: 1.25, peakAt: 0.7, out: D.fast },
  rise: { duration: 280, dy: 8 },
  count: { duration: D.story, dy: 6 },
  toast: { in: 320, dy: 12, visible: 3000, undoVisible: 5000 },
  banner: { in: 360, dy: 16, visible: 6000 },
  flash: { duration: 1200, from: 0.35, to: 0.1 },
  skeleton: { pass: 1600 },
  loaderAfter: 300,
  switch: { knob: 320, track: D.base, widen: 160, rm: D.fast },
} as const;

/** Entrance delay of the item at this place in a list. */
export function stagger(index: number): number {
  return Math.min(index, motion.staggerMax - 1) * motion.stagger;
}

export const RmContext = createContext(false);

/** Whether motion is reduced, by the phone's setting or by the preference. */
export function useRm(): boolean {
  return use(RmContext);
}

const SHOWN = { opacity: 1 };
const HIDDEN = { opacity: 0 };

const plainIn = (delay = 0) =>
  layoutAnimation(HIDDEN, SHOWN, { easing: E.cssEaseOut, duration: RM_FADE, delay });

interface RiseOptions {
  dy?: number;
  duration?: number;
  delay?: number;
}

export function rise(
  rm: boolean,
  { dy = DL.rise.dy, duration = DL.rise.duration, delay = 0 }: RiseOptions = {},
) {
  if (rm) return plainIn(delay);
  return layoutAnimation(
    { opacity: 0, transform: [{ translateY: dy }] },
    { opacity: 1, transform: [{ translateY: 0 }] },
    { easing: E.turn, duration, delay },
  );
}

export function riseItem(rm: boolean, index: number, dy: number = DL.rise.dy) {
  return rise(rm, { dy, delay: stagger(index) });
}

export function fadeIn(
  rm: boolean,
  { duration = D.base, delay = 0 }: { duration?: number; delay?: number } = {},
) {
  return layoutAnimation(HIDDEN, SHOWN, { easing: E.cssEaseOut, duration: rm ? RM_FADE : duration, delay });
}

export function fadeOut(rm: boolean, duration: number = D.retract) {
  return layoutAnimation(SHOWN, HIDDEN, { easing: E.leave, duration: rm ? RM_FADE : duration });
}

export function exitDown(
  rm: boolean,
  { dy = 16, duration = D.exitShort }: { dy?: number; duration?: number } = {},
) {
  if (rm) return fadeOut(rm);
  return layoutAnimation(
    { opacity: 1, transform: [{ translateY: 0 }] },
    { opacity: 0, transform: [{ translateY: dy }] },
    { easing: E.leave, duration },
  );
}

export function popIn(
  rm: boolean,
  { from = 0.96, duration = D.base, delay = 0 }: { from?: number; duration?: number; delay?: number } = {},
) {
  if (rm) return plainIn(delay);
  return layoutAnimation(
    { opacity: 0, transform: [{ scale: from }] },
    { opacity: 1, transform: [{ scale: 1 }] },
    { easing: E.turn, duration, delay },
  );
}

/** Swings down like a flap; for a view whose `transformOrigin` is its top. */
export function unfold(rm: boolean) {
  if (rm) return plainIn();
  return layoutAnimation(
    { opacity: 0, transform: [{ perspective: 800 }, { rotateX: '-90deg' }] },
    { opacity: 1, transform: [{ perspective: 800 }, { rotateX: '0deg' }] },
    { easing: E.turn, duration: D.base },
  );
}

/** A card turns its face up. */
export function turnOver(rm: boolean) {
  if (rm) return plainIn();
  return layoutAnimation(
    { opacity: 0, transform: [{ perspective: 700 }, { translateY: 10 }, { rotateY: '90deg' }] },
    { opacity: 1, transform: [{ perspective: 700 }, { translateY: 0 }, { rotateY: '0deg' }] },
    { easing: E.turn, duration: D.slow },
  );
}

/** Which way a new step comes in: 1 from the right, -1 from the left. */
const stepSide = (rtl: boolean, back: boolean) => (rtl === back ? 1 : -1);

export function stepIn(rm: boolean, rtl: boolean, back = false) {
  if (rm) return plainIn();
  return layoutAnimation(
    { opacity: 0, transform: [{ translateX: 24 * stepSide(rtl, back) }] },
    { opacity: 1, transform: [{ translateX: 0 }] },
    { easing: E.turn, duration: D.base, delay: back ? 0 : 60 },
  );
}

export function stepOut(rm: boolean, rtl: boolean, back = false) {
  if (rm) return layoutAnimation(SHOWN, HIDDEN, { easing: E.cssEaseOut, duration: RM_FADE });
  return layoutAnimation(
    { opacity: 1, transform: [{ translateX: 0 }] },
    { opacity: 0, transform: [{ translateX: -8 * stepSide(rtl, back) }] },
    { easing: E.leave, duration: 144 },
  );
}
