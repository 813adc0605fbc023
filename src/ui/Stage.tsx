import { useLayoutEffect, useRef, type ReactNode } from 'react';

import { D } from './motion';
import { restTouches } from './touch-rest';

interface StageProps {
  /** Names what stands there now. */
  shows: string | number | null;
  children: ReactNode;
}

/**
 * A place in which one thing gives way to another while its screen stays. The second tap on what was there still means
 * that: touches rest whenever something else comes.
 */
export function Stage({ shows, children }: StageProps) {
  const before = useRef(shows);
  useLayoutEffect(() => {
    if (before.current !== shows) restTouches(D.slow);
    before.current = shows;
  }, [shows]);
  return children;
}
