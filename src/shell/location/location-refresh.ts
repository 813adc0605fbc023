import { locationApi, myLocationQuery } from '@/core/location-api';
import { onMemberLeft } from '@/core/member';
import { msSince } from '@/core/ms-since';
import { privacyQuery } from '@/core/privacy-query';
import { queryClient } from '@/core/query-client';
import { getPermission, type LocationPrecision } from '../permissions/adapter';
import { askPrecise } from '../permissions/ask';

import { deviceFix, type LocationFix } from './device-fix';

/** How often the phone's position is taken anew, and how old a known one may be. */
export const REFRESH_MS = 1_800_000;

/** When a refresh last went to the phone, or the member said themselves where they are; the tabs share it. */
export const fixClock = { last: 0 };
onMemberLeft(() => void (fixClock.last = 0));

/** Rough enough to say which city it is. */
const approximateFix = (): Promise<LocationFix | null> =>
  deviceFix({ maxAge: REFRESH_MS, timeoutMs: 10_000, fallbackAccuracyM: 3_000 });

const myLocation = (staleTime: number) => queryClient.fetchQuery({ ...myLocationQuery, staleTime });

let dropping: Promise<boolean> | null = null;

/**
 * Once the member has taken the permission away, the city the phone found last becomes their own choice.
 * True when that happened: whatever is sorted by place has to be loaded again.
 */
const dropRevokedFix = (): Promise<boolean> =>
  (dropping ??= runDrop()
    .catch(() => false)
    .finally(() => {
      dropping = null;
    }));

async function runDrop(): Promise<boolean> {
  // On a phone that never asked, the position of another phone still holds.
  if ((await getPermission('location')).status !== 'denied') return false;
  const { source, cityId } = await myLocation(30_000);
  if (source !== 'device' || cityId === null) return false;
  await locationApi.setCity(cityId);
  // Allowed again, the phone is asked at once.
  fixClock.last = 0;
  return true;
}

/** Whether the member lets the service use where the phone is. */
export const isSharing = async (): Promise<boolean> =>
  (await queryClient.fetchQuery({ ...privacyQuery, staleTime: 60_000 })).approximateLocation;

/**
 * Offers the step to a precise position to a member who wants one; gives what the phone then grants. Nothing is asked
 * of a member who has left the screen by the time the service has answered.
 */
export async function maybeAskPrecise(
  isHere: () => boolean,
  explicit = false,
): Promise<LocationPrecision | null> {
  try {
    if (!(await isSharing())) return null;
    const { preciseWanted } = await myLocation(60_000);
    if (!isHere()) return null;
    return await askPrecise({ wanted: preciseWanted === true, explicit });
  } catch {
    return null;
  }
}

export type Refresh =
  /** The last position was given up: see dropRevokedFix. */
  | { kind: 'revoked' }
  /** The phone gives no position, or the member shares none. */
  | { kind: 'off' }
  /** Too early, or nothing to be learnt this time. */
  | { kind: 'unchanged' }
  /** The service has the new position, in the city it knew. */
  | { kind: 'updated' }
  /** In another city: the member decides whether the service gets it. */
  | { kind: 'moved'; fix: LocationFix };

/** Brings the member's position up to date. Never fails. */
export async function refreshLocation({ force = false } = {}): Promise<Refresh> {
  if (await dropRevokedFix()) return { kind: 'revoked' };

  const { last } = fixClock;
  if (!force && msSince(last) < REFRESH_MS) return { kind: 'unchanged' };
  // Taken before the next wait, or two triggers at once would both ask the phone.
  const started = (fixClock.last = Date.now());
  try {
    if ((await getPermission('location')).status !== 'granted' || !(await isSharing())) {
      fixClock.last = last;
      return { kind: 'off' };
    }
    const fix = await approximateFix();
    // Finding it takes a while: the member may have chosen a city, stopped sharing or left.
    if (!fix || !(await isSharing()) || fixClock.last !== started) return { kind: 'unchanged' };
    const { sameCity } = await locationApi.check(fix.lat, fix.lng);
    if (fixClock.last !== started) return { kind: 'unchanged' };
    if (!sameCity) return { kind: 'moved', fix };
    await locationApi.update(fix.lat, fix.lng, fix.accuracy);
    return { kind: 'updated' };
  } catch {
    return { kind: 'unchanged' };
  }
}
