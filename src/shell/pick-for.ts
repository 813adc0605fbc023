import { useEffect, useEffectEvent } from 'react';

import { accountCache, readJSON, writeJSON } from '@/core/storage';
import { lostPhotos, type PickedPhoto } from '@/platform/media/photo-picker';

import { withResumeHold } from './resume-holds';

const PICKING = 'picking';

/** Runs the phone's picker or camera for the form at this place. */
export async function pickFor<T>(place: string, pick: () => Promise<T>): Promise<T> {
  writeJSON(accountCache, PICKING, { place, since: Date.now() });
  try {
    return await withResumeHold('picker', pick);
  } finally {
    accountCache.remove(PICKING);
  }
}

/** Android may end the app while the picker is open: its form then gets the photos when the member is back there. */
export function useLostPick(place: string, onFound: (photos: PickedPhoto[]) => void): void {
  const found = useEffectEvent(onFound);
  useEffect(() => {
    const picking = readJSON<{ place: string; since: number } | null>(accountCache, PICKING, null);
    if (picking?.place !== place) return;
    accountCache.remove(PICKING);
    lostPhotos(picking.since).then(
      (photos) => photos.length && found(photos),
      () => {},
    );
  }, [place]);
}
