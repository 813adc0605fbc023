import { logSim } from './sim';
import type { Haptic } from './types';

export type { Haptic };

/** Milliseconds on, off, on … */
const PATTERN: Record<Haptic, number | number[]> = {
  selection: 8,
  light: 12,
  medium: 20,
  heavy: 32,
  soft: 10,
  success: [12, 80, 20],
  segment_frequent_tick: 4,
  context_click: 12,
  clock_tick: 6,
  gesture_start: 10,
};

export async function haptic(kind: Haptic): Promise<void> {
  logSim(`haptic ${kind}`);
  vibrate(PATTERN[kind]);
}

function vibrate(pattern: number | number[]): void {
  // Before the first touch the browser would refuse, with a line in its console.
  if (globalThis.navigator?.userActivation?.hasBeenActive) navigator.vibrate?.(pattern);
}

/** Repeats milliseconds off, on, off … until the returned function is called. */
export function vibrateOnAndOn(pattern: number[]): () => void {
  const once = () => vibrate([0, ...pattern]);
  const timer = setInterval(
    once,
    pattern.reduce((sum, ms) => sum + ms),
  );
  logSim('vibration on');
  once();
  return () => {
    logSim('vibration off');
    clearInterval(timer);
    vibrate(0);
  };
}
