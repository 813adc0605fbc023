import { useEffect } from 'react';
import { useSharedValue, withTiming, type WithTimingConfig } from 'react-native-reanimated';

/** A shared value that stands at its target at first and runs to every new one. */
export function useTiming(target: number, { duration, easing }: WithTimingConfig) {
  const value = useSharedValue(target);
  useEffect(() => {
    value.set(withTiming(target, { duration, easing }));
  }, [target, duration, easing, value]);
  return value;
}
