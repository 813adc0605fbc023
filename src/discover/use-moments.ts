import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';

import { momentLater, useMutualMoment } from '@/cards/mutual-store';
import { openMoment, openNextMoment } from '@/cards/open-moment';
import { useRealtimeEvent } from '@/core/realtime';
import { useInSight } from '@/shell/use-in-sight';

/** Opens the moments of matches that others make while the member is here. */
export function useMoments(): void {
  const focused = useIsFocused();
  const inSight = useInSight();
  const showing = useMutualMoment(({ pending }) => pending !== null);

  useEffect(() => {
    if (inSight && !showing) openNextMoment();
  }, [inSight, showing]);

  useRealtimeEvent('mutual', (match) => {
    // A match that comes while the last one is being celebrated waits its turn.
    if (focused || showing) openMoment(momentLater(match));
  });
}
