import { useEffect, useState } from 'react';

/** A little late, so that a deadline has passed when it is looked at. */
const MARGIN_MS = 50;

/** The time, read again after every interval and at each deadline. */
export function useNow(intervalMs = 60_000, deadlines: readonly (number | null)[] = []): number {
  const [now, setNow] = useState(Date.now);
  const wakeUp = Math.min(
    now + intervalMs,
    ...deadlines.filter((at): at is number => at !== null && at > now),
  );
  useEffect(() => {
    const timer = setTimeout(() => setNow(Date.now()), Math.max(0, wakeUp - Date.now()) + MARGIN_MS);
    return () => clearTimeout(timer);
  }, [now, wakeUp]);
  return now;
}
