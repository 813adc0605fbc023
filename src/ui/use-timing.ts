import { useEffect, useRef } from 'react';
import { useSharedValue, withTiming, type WithTimingConfig } from 'react-native-reanimated';

/** A shared value that stands at its target at first and runs to every new one. */
export function useTiming(target: number, { duration, easing }: WithTimingConfig) {
  const value = useSharedValue(target);
  const aim = useRef(target);
  useEffect(() => {
    // Handing an animation to the interface thread is dear, also one that has nowhere to go.
    if (aim.current === target) return;
    aim.current = target;
    value.set(withTiming(target, { duration, easing }));
  }, [target, duration, easing, value]);
  return value;
}
