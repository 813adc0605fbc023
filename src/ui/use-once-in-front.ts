import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

/** The router moves whatever is in front: an answer that finds its screen covered, by a call say, waits for it. */
export function useOnceInFront(due: boolean, move: () => void): void {
  const focused = useIsFocused();
  const act = useEffectEvent(move);
  useEffect(() => {
    if (due && focused) act();
  }, [due, focused]);
}
