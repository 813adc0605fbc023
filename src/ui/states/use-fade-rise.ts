import { useEffect } from 'react';
import {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';

import { D, E, RM_FADE, useRm } from '../motion';

interface FadeRise {
  duration?: number;
  delay?: number;
  /** Distance in points: from below, or from above when negative; 0 only fades. */
  rise?: number;
}

/** The entrance of most pieces here, as a style for whatever enters. */
export function useFadeRise({ duration = D.base, delay = 0, rise = 8 }: FadeRise = {}) {
  const rm = useRm();
  const progress = useSharedValue(0);
  const time = rm ? Math.min(duration, RM_FADE) : duration;

  useEffect(() => {
    const easing = rise ? E.turn : E.cssEaseOut;
    progress.set(0);
    progress.set(withDelay(delay, withTiming(1, { duration: time, easing })));
    return () => cancelAnimation(progress);
  }, [time, delay, rise, progress]);

  return useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: rm ? 0 : rise * (1 - progress.get()) }],
  }));
}
