import { startTransition, useEffect, useEffectEvent, useState } from 'react';

import { D } from '@/ui/motion';

const AROUND = 2;

/** The keys of the rows to draw: the current one at once, those around it when there is time. */
export function useDrawnRows(keys: readonly string[], current: number): string[] {
  const around = keys.slice(Math.max(0, current - AROUND), current + AROUND + 1);
  const [drawn, setDrawn] = useState(() => around.slice(0, 1));
  const draw = useEffectEvent(() => startTransition(() => setDrawn(around)));

  const neighbours = keys.slice(Math.max(0, current - 1), current + 2);
  const urgent = neighbours.some((key) => !drawn.includes(key));
  useEffect(() => {
    if (urgent) draw();
  }, [current, urgent]);

  // The others wait until a fling has settled, or the next card has made its entrance.
  const wanted = around.join();
  useEffect(() => {
    const timer = setTimeout(() => draw(), D.slow + D.instant);
    return () => clearTimeout(timer);
  }, [wanted]);

  return [...drawn, keys[current]];
}
