import { useLayoutEffect, useRef, type ReactNode } from 'react';

import { D } from './motion';
import { restTouches } from './touch-rest';

/** Names what stands there now. */
type Shown = string | number | boolean | null | undefined;

/** `Stage` for a component that draws its things in several places. */
export function useStage(shows: Shown): void {
  const before = useRef(shows);
  useLayoutEffect(() => {
    if (before.current !== shows) restTouches(D.slow);
    before.current = shows;
  }, [shows]);
}

/**
 * A place in which one thing gives way to another while its screen stays. The second tap on what was there still means
 * that: touches rest whenever something else comes.
 */
export function Stage({ shows, children }: { shows: Shown; children: ReactNode }) {
  useStage(shows);
  return children;
}
