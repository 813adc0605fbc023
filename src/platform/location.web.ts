import { sim } from './sim';
import type { Fix } from './types';

export type { Fix };

let last: Fix | null = null;

/** The position taken last, no older than maxAge milliseconds. */
export async function lastFix({ maxAge }: { maxAge: number }): Promise<Fix | null> {
  return last && Date.now() - last.at <= maxAge ? last : null;
}

/** A fresh, precise position; null when none comes in time, for whatever reason. */
export async function currentFix({ timeoutMs }: { timeoutMs: number }): Promise<Fix | null> {
  const fix = sim.location === undefined ? await takeFix(timeoutMs) : simulated();
  if (fix) last = fix;
  return fix;
}

function simulated(): Fix | null {
  return sim.location ? { ...sim.location, at: Date.now() } : null;
}

function takeFix(timeout: number): Promise<Fix | null> {
  return new Promise((resolve) => {
    if (!globalThis.navigator?.geolocation) return resolve(null);
    // The browser's own limit doesn't run while its permission prompt is open.
    const timer = setTimeout(() => resolve(null), timeout);
    const settle = (fix: Fix | null) => {
      clearTimeout(timer);
      resolve(fix);
    };
    navigator.geolocation.getCurrentPosition(
      ({ coords, timestamp }) =>
        settle({
          lat: coords.latitude,
          lng: coords.longitude,
          accuracy: coords.accuracy,
          at: timestamp,
        }),
      () => settle(null),
      { enableHighAccuracy: true, timeout },
    );
  });
}
