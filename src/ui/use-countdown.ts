import { useSyncExternalStore } from 'react';

const secondsUntil = (at: number): number => Math.max(0, Math.ceil((at - Date.now()) / 1000));

function eachSecond(tick: () => void): () => void {
  const timer = setInterval(tick, 1000);
  return () => clearInterval(timer);
}

/** Whole seconds until a point in time, counting down to 0. */
export const useCountdown = (until: number): number =>
  useSyncExternalStore(eachSecond, () => secondsUntil(until));
