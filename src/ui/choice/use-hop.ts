import { useEffect, useRef } from 'react';
import { useSharedValue, withTiming, type SharedValue, type WithTimingConfig } from 'react-native-reanimated';

import { useRm } from '../motion';

export interface Hop {
  from: SharedValue<number>;
  to: SharedValue<number>;
  /** 1 while at rest. */
  progress: SharedValue<number>;
}

/** The way of a dot from place to place; under reduced motion it is there at once. */
export function useHop(place: number, timing: (forward: boolean) => WithTimingConfig): Hop {
  const rm = useRm();
  const from = useSharedValue(place);
  const to = useSharedValue(place);
  const progress = useSharedValue(1);
  const last = useRef(place);

  useEffect(() => {
    if (place === last.current) return;
    from.set(last.current);
    to.set(place);
    progress.set(0);
    progress.set(rm ? 1 : withTiming(1, timing(place > last.current)));
    last.current = place;
  }, [place, rm, timing, from, to, progress]);

  return { from, to, progress };
}

/** How high over its line the dot is on its way: 6 points halfway. */
export function hopHeight(progress: number): number {
  'worklet';
  return -24 * progress * (1 - progress);
}
