import { useRef, useState } from 'react';
import { makeMutable, withTiming, type SharedValue } from 'react-native-reanimated';

import { E, PRESS } from './motion';

type Scaled = { transform: [{ scale: number | SharedValue<number> }] };

const TIMING = { duration: PRESS.duration, easing: E.move };
/** Without a transform of their own, a browser paints all the rows of a list anew for each that is added. */
const AT_REST: Scaled = { transform: [{ scale: 1 }] };

/**
 * A style for an animated view, and the function that scales it. Most controls are never pressed, so the
 * shared value is made at the first press: an animated style would set up three, and a mapper, for each.
 */
export function usePressScale() {
  const scale = useRef<SharedValue<number>>(null);
  const [style, setStyle] = useState(AT_REST);

  function scaleTo(target: number) {
    if (target !== 1) {
      if (!scale.current) scale.current = makeMutable(1);
      // Anew each time: a view that was frozen or suspended meanwhile no longer follows the last one.
      setStyle({ transform: [{ scale: scale.current }] });
    }
    scale.current?.set(withTiming(target, TIMING));
  }

  return [style, scaleTo] as const;
}
