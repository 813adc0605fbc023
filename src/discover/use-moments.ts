import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';

import { momentLater, useMutualMoment } from '@/cards/mutual-store';
import { openMoment, openNextMoment } from '@/cards/open-moment';
import { useRealtimeEvent } from '@/core/realtime';

/** Opens the moments of matches that others make while the member is here. */
export function useMoments(): void {
  const focused = useIsFocused();
  const showing = useMutualMoment(({ pending }) => pending !== null);

  useEffect(() => {
    if (focused && !showing) openNextMoment();
  }, [focused, showing]);

  useRealtimeEvent('mutual', (match) => {
    // A match that comes while the last one is being celebrated waits its turn.
    if (focused || showing) openMoment(momentLater(match));
  });
}
