import { useSyncExternalStore } from 'react';

import { msSince } from '@/core/ms-since';

/** A number of seconds that began to run at some moment. */
export interface Wait {
  since: number;
  seconds: number;
}

const leftOf = ({ since, seconds }: Wait): number => Math.max(0, Math.ceil(seconds - msSince(since) / 1000));

function eachSecond(tick: () => void): () => void {
  const timer = setInterval(tick, 1000);
  return () => clearInterval(timer);
}

/** The whole seconds left, counting down to 0. */
export const useCountdown = (wait: Wait): number => useSyncExternalStore(eachSecond, () => leftOf(wait));
