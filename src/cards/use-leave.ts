import { useState } from 'react';

import { useGoBack } from '@/ui/use-go-back';
import { useOnceInFront } from '@/ui/use-once-in-front';

/**
 * Takes this screen off the stack: once, however many reasons come, and only when it is in front,
 * so that a second press or a late answer closes no other screen. `due` leaves without being asked.
 */
export function useLeave(due = false): () => void {
  const [asked, setAsked] = useState(false);
  useOnceInFront(due || asked, useGoBack('/discover'));
  return () => setAsked(true);
}
