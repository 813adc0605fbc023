import { useEffect, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { DL, E, RM_FADE, useRm } from './motion';

/** Past its size and back to it; for a scale or an opacity. */
function withDotIn(to = 1) {
  'worklet';
  const up = Math.round(DL.dotIn.duration * DL.dotIn.peakAt);
  return withSequence(
    withTiming(to * DL.dotIn.peak, { duration: up, easing: E.dot }),
    withTiming(to, { duration: DL.dotIn.duration - up, easing: E.dot }),
  );
}

function withDotOut() {
  'worklet';
  return withTiming(0, { duration: DL.dotIn.out, easing: E.leave });
}

interface DotSpringProps {
  size: number;
  color: string;
  show?: boolean;
  delay?: number;
  /** False: a dot that is shown from the start just stands there. */
  animateOnMount?: boolean;
  /** A new value plays the dot again. */
  replay?: unknown;
  style?: StyleProp<ViewStyle>;
}

export function DotSpring({
  size,
  color,
  show = true,
  delay = 0,
  animateOnMount = true,
  replay,
  style,
}: DotSpringProps) {
  const rm = useRm();
  const still = show && !animateOnMount;
  const scale = useSharedValue(still || (show && rm) ? 1 : 0);
  const opacity = useSharedValue(still || (show && !rm) ? 1 : 0);
  const skipRun = useRef(still);

  useEffect(() => {
    if (skipRun.current) {
      skipRun.current = false;
      return;
    }
    if (rm) {
      scale.set(1);
      if (show) opacity.set(0);
      opacity.set(withDelay(delay, withTiming(show ? 1 : 0, { duration: RM_FADE, easing: E.cssEaseOut })));
    } else if (show) {
      opacity.set(1);
      scale.set(0);
      scale.set(withDelay(delay, withDotIn()));
    } else {
      opacity.set(withDotOut());
    }
  }, [show, rm, delay, replay, scale, opacity]);

  const animated = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ scale: scale.get() }],
  }));

  return (
    <Animated.View
      style={[
        { width: size, height: size, borderRadius: size / 2, backgroundColor: color, pointerEvents: 'none' },
        style,
        animated,
      ]}
    />
  );
}
