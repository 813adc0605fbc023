import { useEffect, useEffectEvent } from 'react';

import { useMemberId } from '@/core/member';
import { keptForMember, readJSON, writeJSON } from '@/core/storage';
import { lostPhotos, type PickedPhoto } from '@/platform/media/photo-picker';

import { withResumeHold } from './resume-holds';

const PICKING = 'picking';

/** Runs the phone's picker or camera for the form at this place. */
export async function pickFor<T>(place: string, pick: () => Promise<T>): Promise<T> {
  writeJSON(keptForMember, PICKING, { place, since: Date.now() });
  try {
    return await withResumeHold('picker', pick);
  } finally {
    keptForMember.remove(PICKING);
  }
}

/** Android may end the app while the picker is open: its form then gets the photos when the member is back there. */
export function useLostPick(place: string, onFound: (photos: PickedPhoto[]) => void): void {
  const named = useMemberId() !== null;
  const found = useEffectEvent(onFound);
  useEffect(() => {
    const picking = readJSON<{ place: string; since: number } | null>(keptForMember, PICKING, null);
    if (!named || picking?.place !== place) return;
    keptForMember.remove(PICKING);
    lostPhotos(picking.since).then(
      (photos) => photos.length && found(photos),
      () => {},
    );
  }, [named, place]);
}
