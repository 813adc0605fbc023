import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';

import { momentLater, useMutualMoment, type PendingMoment } from '@/cards/mutual-store';
import { openMoment } from '@/cards/open-moment';
import { useRealtimeEvent } from '@/core/realtime';
import { useJustBlocked } from '@/safety/just-blocked';

/**
 * Opens the moments of new matches: one at a time, and each once, by whichever way it comes.
 * The function given says false for one that it has had already.
 */
export function useMoments(): (moment: PendingMoment) => boolean {
  const focused = useIsFocused();
  const showing = useMutualMoment(({ pending }) => pending !== null);
  const known = useRef(new Set<string | null>());
  const waiting = useRef<PendingMoment[]>([]);

  function offer(moment: PendingMoment): boolean {
    if (known.current.has(moment.matchId)) return false;
    known.current.add(moment.matchId);
    if (useMutualMoment.getState().pending) waiting.current.push(moment);
    else openMoment(moment);
    return true;
  }

  useEffect(() => {
    const blocked = useJustBlocked.getState();
    waiting.current = waiting.current.filter(({ person }) => !blocked.includes(person.id));
    const next = focused && !showing && waiting.current.shift();
    if (next) openMoment(next);
  }, [focused, showing]);

  useRealtimeEvent('mutual', (match) => {
    // A match that comes while the last one is being celebrated waits its turn.
    if (focused || showing) offer(momentLater(match));
  });

  return offer;
}
