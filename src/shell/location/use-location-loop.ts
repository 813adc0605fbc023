import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { onAppPhase } from '@/platform/lifecycle';

import { getPermission } from '../permissions/adapter';
import { locationAsked, markLocationAsked } from './location-asked';
import { maybeAskPrecise, REFRESH_MS } from './location-refresh';
import { refreshPlace } from './member-place';

/** Keeps the position fresh while a tab that goes by it is there; `askFirst` puts the question, once on this phone. */
export function useLocationLoop(askFirst: () => void): void {
  const focused = useIsFocused();
  const ask = useEffectEvent(askFirst);

  useEffect(() => {
    if (!focused) return;
    let left = false;
    async function arrive() {
      const { status } = await getPermission('location');
      if (left) return;
      if (status === 'undetermined' && !locationAsked()) {
        markLocationAsked();
        return ask();
      }
      if (status === 'granted') await maybeAskPrecise(() => !left);
      await refreshPlace();
    }
    void arrive();
    return () => {
      left = true;
    };
  }, [focused]);

  useEffect(() => {
    // More often than it is due: the last refresh seldom began with this timer.
    const timer = setInterval(() => void refreshPlace(), REFRESH_MS / 6);
    const stop = onAppPhase((phase) => {
      if (phase === 'active') void refreshPlace();
    });
    return () => {
      clearInterval(timer);
      stop();
    };
  }, []);
}
