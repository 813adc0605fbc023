import { startTransition, useEffect, useEffectEvent, useState } from 'react';

import { drawsWhileScrolling } from '@/platform/media/snap';
import { D } from '@/ui/motion';

import type { Row } from './feed-rows';

const cardsIn = (rows: readonly Row[]) => rows.filter(({ card }) => card).map(({ key }) => key);

/** The keys of the cards to draw: the current one at once, one behind it and two ahead when there is time. */
export function useDrawnRows(rows: readonly Row[], current: number, scrolled: boolean): string[] {
  const { key } = rows[current];
  const behind = cardsIn(rows.slice(0, current)).slice(-1);
  const ahead = cardsIn(rows.slice(current + 1)).slice(0, 2);
  const around = [...behind, key, ...ahead];

  const [drawn, setDrawn] = useState([key]);
  const draw = useEffectEvent(() => startTransition(() => setDrawn(around)));

  // The farther one waits until the next card has made its entrance, or a fling has settled.
  const neighbourMissing = around.slice(0, behind.length + 2).some((near) => !drawn.includes(near));
  const atOnce = neighbourMissing || (scrolled && drawsWhileScrolling);
  const wanted = around.join();
  const done = wanted === drawn.join();
  useEffect(() => {
    if (done) return;
    const timer = setTimeout(() => draw(), atOnce ? 0 : D.slow + D.instant);
    return () => clearTimeout(timer);
  }, [wanted, done, atOnce]);

  return [...drawn, key];
}
