import { currentFix, lastFix, type Fix } from '@/platform/location';

export interface LocationFix {
  lat: number;
  lng: number;
  /** Whole metres. */
  accuracy: number | null;
}

/** A known position this accurate needs no fresh one. */
const PRECISE_M = 100;
const MAX_ACCURACY_M = 100_000;

interface FixLimits {
  /** Of a position that the phone already knows, in ms. */
  maxAge: number;
  /** The wait for a fresh one. */
  timeoutMs: number;
  /** How rough the known position may be when no fresh one comes; as rough as it is when left out. */
  fallbackAccuracyM?: number;
}

/** Where the phone is, or null; never fails. */
export async function deviceFix({
  maxAge,
  timeoutMs,
  fallbackAccuracyM = Infinity,
}: FixLimits): Promise<LocationFix | null> {
  const known = await lastFix({ maxAge }).catch(() => null);
  const roughness = known?.accuracy ?? Infinity;
  if (known && roughness <= PRECISE_M) return fixOf(known);
  const fresh = await currentFix({ timeoutMs }).catch(() => null);
  if (fresh) return fixOf(fresh);
  return known && roughness <= fallbackAccuracyM ? fixOf(known) : null;
}

function fixOf({ lat, lng, accuracy }: Fix): LocationFix {
  const known = accuracy !== null && Number.isFinite(accuracy);
  return { lat, lng, accuracy: known ? Math.min(MAX_ACCURACY_M, Math.max(0, Math.round(accuracy))) : null };
}
