import { useEffect, useState } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';

import { E, RM_FADE, useRm } from '../motion';

/** An animation starts up to two frames after it was asked for. */
export const AFTER_EXIT = 32;

/** How far an overlay is open, from 0 to 1, and whether it is to be drawn at all. */
export function useOpening(open: boolean, time: { in: number; out: number }) {
  const rm = useRm();
  const progress = useSharedValue(0);
  const [drawn, setDrawn] = useState(open);
  if (open && !drawn) setDrawn(true);

  const duration = rm ? RM_FADE : open ? time.in : time.out;
  useEffect(() => {
    if (!drawn) return;
    progress.set(withTiming(open ? 1 : 0, { duration, easing: open ? E.turn : E.leave }));
    if (open) return;
    // Not the end of the animation: one cut off in the background never reports it,
    // and the window, by then invisible, would take every touch.
    const timer = setTimeout(() => {
      progress.set(0);
      setDrawn(false);
    }, duration + AFTER_EXIT);
    return () => clearTimeout(timer);
  }, [open, drawn, duration, progress]);

  return { drawn: open || drawn, progress };
}
