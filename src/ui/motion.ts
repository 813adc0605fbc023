import { useSyncExternalStore } from 'react';
import { Platform } from 'react-native';
import { Easing, Keyframe, type EasingFunctionFactory } from 'react-native-reanimated';

import { usePrefs } from '@/core/prefs';
import { isReducedMotion, onReducedMotion } from '@/platform/reduced-motion';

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

type Curve = 'turn' | 'leave' | 'move' | 'dot' | 'knob' | 'cssEaseOut' | 'cssEaseInOut';

const curves: Record<Curve, readonly [number, number, number, number]> = {
  turn: motion.easeTurn,
  leave: motion.easeLeave,
  move: motion.easeMove,
  dot: [0.3, 1.4, 0.5, 1],
  knob: [0.3, 1.35, 0.5, 1],
  cssEaseOut: [0, 0, 0.58, 1],
  cssEaseInOut: [0.42, 0, 0.58, 1],
};

export const E = {
  /** Entrances. */
  turn: Easing.bezier(...curves.turn),
  /** Exits. */
  leave: Easing.bezier(...curves.leave),
  /** Moves between two resting states. */
  move: Easing.bezier(...curves.move),
  dot: Easing.bezier(...curves.dot),
  knob: Easing.bezier(...curves.knob),
  cssEaseOut: Easing.bezier(...curves.cssEaseOut),
  cssEaseInOut: Easing.bezier(...curves.cssEaseInOut),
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

/** Whether motion is reduced, by the phone's setting or by the preference. */
export function useRm(): boolean {
  const system = useSyncExternalStore(onReducedMotion, isReducedMotion, isReducedMotion);
  const forced = usePrefs((s) => s.forceReducedMotion);
  return system || forced;
}

interface Frame {
  opacity: number;
  transform?: [{ translateX: number } | { translateY: number } | { scale: number }];
}

interface Timing {
  curve: Curve;
  duration: number;
  delay?: number;
}

const SAMPLES = 16;

/** A layout animation that shows `frame(p)` as p goes from 0 to 1 along the curve. */
function animate({ curve, duration, delay = 0 }: Timing, frame: (p: number) => Frame) {
  const steps: Record<number, Frame & { easing?: EasingFunctionFactory }> = {};
  if (Platform.OS === 'web') {
    // The browser drops the curve of a step, so it gets the curve as samples.
    const along = Easing.bezierFn(...curves[curve]);
    for (let i = 1; i <= SAMPLES; i++) steps[(i * 100) / SAMPLES] = frame(along(i / SAMPLES));
  } else {
    // The phone starts each step a frame late: samples would double the time.
    steps[100] = { ...frame(1), easing: E[curve] };
  }
  return new Keyframe({ ...steps, 0: frame(0) }).duration(duration).delay(delay);
}

const appear = (p: number): Frame => ({ opacity: p });
const vanish = (p: number): Frame => ({ opacity: 1 - p });

const plainIn = (delay = 0) => animate({ curve: 'cssEaseOut', duration: RM_FADE, delay }, appear);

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
  return animate({ curve: 'turn', duration, delay }, (p) => ({
    opacity: p,
    transform: [{ translateY: dy * (1 - p) }],
  }));
}

export function riseItem(rm: boolean, index: number, dy: number = DL.rise.dy) {
  return rise(rm, { dy, delay: stagger(index) });
}

export function fadeIn(
  rm: boolean,
  { duration = D.base, delay = 0 }: { duration?: number; delay?: number } = {},
) {
  return animate({ curve: 'cssEaseOut', duration: rm ? RM_FADE : duration, delay }, appear);
}

export function fadeOut(rm: boolean, duration: number = D.retract) {
  return animate({ curve: 'leave', duration: rm ? RM_FADE : duration }, vanish);
}

export function exitDown(
  rm: boolean,
  { dy = 16, duration = D.exitShort }: { dy?: number; duration?: number } = {},
) {
  if (rm) return fadeOut(rm);
  return animate({ curve: 'leave', duration }, (p) => ({
    opacity: 1 - p,
    transform: [{ translateY: dy * p }],
  }));
}

export function popIn(
  rm: boolean,
  { from = 0.96, duration = D.base, delay = 0 }: { from?: number; duration?: number; delay?: number } = {},
) {
  if (rm) return plainIn(delay);
  return animate({ curve: 'turn', duration, delay }, (p) => ({
    opacity: p,
    transform: [{ scale: from + (1 - from) * p }],
  }));
}

/** Which way a new step comes in: 1 from the right, -1 from the left. */
const stepSide = (rtl: boolean, back: boolean) => (rtl === back ? 1 : -1);

export function stepIn(rm: boolean, rtl: boolean, back = false) {
  if (rm) return plainIn();
  const from = 24 * stepSide(rtl, back);
  return animate({ curve: 'turn', duration: D.base, delay: back ? 0 : 60 }, (p) => ({
    opacity: p,
    transform: [{ translateX: from * (1 - p) }],
  }));
}

export function stepOut(rm: boolean, rtl: boolean, back = false) {
  if (rm) return animate({ curve: 'cssEaseOut', duration: RM_FADE }, vanish);
  const to = -8 * stepSide(rtl, back);
  return animate({ curve: 'leave', duration: 144 }, (p) => ({
    opacity: 1 - p,
    transform: [{ translateX: to * p }],
  }));
}
