import { useEffect, useState } from 'react';

import { serviceNow } from '@/core/service-clock';
import { onAppPhase } from '@/platform/lifecycle';

/** A little late, so that a deadline has passed when it is looked at. */
const MARGIN_MS = 50;

/** The service's time, read again after every interval, at each deadline and at every return to the app. */
export function useNow(intervalMs = 60_000, deadlines: readonly (number | null)[] = []): number {
  const [now, setNow] = useState(serviceNow);
  const wakeUp = Math.min(
    now + intervalMs,
    ...deadlines.filter((at): at is number => at !== null && at > now),
  );
  useEffect(() => {
    const timer = setTimeout(() => setNow(serviceNow()), Math.max(0, wakeUp - serviceNow()) + MARGIN_MS);
    return () => clearTimeout(timer);
  }, [now, wakeUp]);
  // While the phone sleeps, so do its timers.
  useEffect(() => onAppPhase((phase) => phase === 'active' && setNow(serviceNow())), []);
  return now;
}
