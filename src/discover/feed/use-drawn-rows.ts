import { startTransition, useEffect, useEffectEvent, useState } from 'react';

import { D } from '@/ui/motion';

const AROUND = 2;

/** The keys of the rows to draw: the current one at once, those around it when there is time. */
export function useDrawnRows(keys: readonly string[], current: number): string[] {
  const around = keys.slice(Math.max(0, current - AROUND), current + AROUND + 1);
  const [drawn, setDrawn] = useState(() => around.slice(0, 1));
  const draw = useEffectEvent(() => startTransition(() => setDrawn(around)));

  const next = keys.at(current + 1);
  const urgent = next !== undefined && !drawn.includes(next);
  useEffect(() => draw(), [current, urgent]);

  // The row that moves up after an exit waits for the entrance of the next card.
  const wanted = around.join();
  useEffect(() => {
    const timer = setTimeout(() => draw(), D.slow + D.instant);
    return () => clearTimeout(timer);
  }, [wanted]);

  return [...drawn, keys[current]];
}
