import { AccessibilityInfo } from 'react-native';
// No hook in spite of its name: it gives the system's setting as it was when the app started.
import { useReducedMotion as reducedAtStart } from 'react-native-reanimated';

let reduced = reducedAtStart();
const listeners = new Set<(on: boolean) => void>();

AccessibilityInfo.addEventListener('reduceMotionChanged', (on) => {
  if (on === reduced) return;
  reduced = on;
  for (const fn of [...listeners]) fn(on);
});

export function isReducedMotion(): boolean {
  return reduced;
}

export function onReducedMotion(fn: (on: boolean) => void): () => void {
  listeners.add(fn);
  return () => void listeners.delete(fn);
}
