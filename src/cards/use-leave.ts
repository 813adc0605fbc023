import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';

import { useGoBack } from '@/ui/use-go-back';

/**
 * Takes this screen off the stack: once, however many reasons come, and only when it is in front,
 * so that a second press or a late answer closes no other screen. `due` leaves without being asked.
 */
export function useLeave(due = false): () => void {
  const goBack = useEffectEvent(useGoBack('/discover'));
  const [asked, setAsked] = useState(false);
  const now = useIsFocused() && (due || asked);
  useEffect(() => {
    if (now) goBack();
  }, [now]);
  return () => setAsked(true);
}
