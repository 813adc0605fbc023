import { confirmed } from '@/core/confirmed';
import { useFeed } from '@/core/deck/feed-store';
import { isRefusal } from '@/core/errors';
import { locationApi } from '@/core/location-api';
import { sessionNumber } from '@/core/session';

import { locationChanged, refreshNearby } from './location-changed';
import { refreshLocation } from './location-refresh';
import { holdMovedFix, useMovedFix } from './moved-fix';

/** Whether the deck was sorted by something that the position just sent betters. */
function isDeckOutdated(): boolean {
  const { status, basis } = useFeed.getState();
  if (status === 'idle') return false;
  return basis?.source === 'device' ? basis.stale : basis?.source !== 'travel';
}

let running: Promise<boolean> | null = null;

/**
 * Brings the position up to date, and both tabs with it. False when the phone gives none or may not. `agreed`: the
 * member has said yes to another city already.
 */
export function refreshPlace(force = false, agreed = false): Promise<boolean> {
  // Both tabs are told when the app returns.
  if (running && !force) return running;
  const run = follow(force, agreed).finally(() => {
    if (running === run) running = null;
  });
  return (running = run);
}

async function follow(force: boolean, agreed: boolean): Promise<boolean> {
  const result = await refreshLocation({ force });
  if (result.kind === 'revoked') locationChanged();
  if (result.kind === 'moved') {
    holdMovedFix(result.fix);
    // At once, or the question would show again meanwhile.
    if (agreed) await acceptMove();
  }
  if (result.kind === 'updated') {
    // Back home, the place left behind must not be offered any more.
    holdMovedFix(null);
    // A new deck would cost the member their place in it.
    if (isDeckOutdated()) locationChanged();
    else refreshNearby();
  }
  return result.kind !== 'revoked' && result.kind !== 'off';
}

/** The member wants to be where the phone is. */
export async function acceptMove(): Promise<void> {
  const { fix } = useMovedFix.getState();
  const session = sessionNumber();
  if (!fix) return;
  holdMovedFix(null);
  try {
    await confirmed(
      locationApi.update(fix.lat, fix.lng, fix.accuracy),
      () => locationApi.check(fix.lat, fix.lng),
      ({ sameCity }) => sameCity,
    );
  } catch (error) {
    // Offered again: the answer was yes.
    if (!isRefusal(error) && session === sessionNumber()) holdMovedFix(fix);
    return;
  }
  locationChanged();
}

/** The member wants to be where the phone is now, also in another city. */
export const comeHere = (): Promise<boolean> => refreshPlace(true, true);
