import { useEffect, useEffectEvent } from 'react';

import { useMemberId } from '@/core/member';
import { keptForMember } from '@/core/storage';
import { lostPhotos, type PickedPhoto } from '@/platform/media/photo-picker';

import { withResumeHold } from './resume-holds';

const PICKING = 'picking';

/** Runs the phone's picker or camera for the form at this place. */
export async function pickFor<T>(place: string, pick: () => Promise<T>): Promise<T> {
  keptForMember.set(PICKING, place);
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
    if (!named || keptForMember.getString(PICKING) !== place) return;
    keptForMember.remove(PICKING);
    lostPhotos().then(
      (photos) => photos.length && found(photos),
      () => {},
    );
  }, [named, place]);
}
