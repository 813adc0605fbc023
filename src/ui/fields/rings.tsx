import type { ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { D, E, RM_FADE, useRm } from '../motion';
import { useTheme } from '../theme';
import { useTiming } from '../use-timing';

export const FIELD_RADIUS = 14;

/** Covers the 1-point border of its box and thickens it inwards. */
export function ring(color: string, width: number): ViewStyle {
  return {
    position: 'absolute',
    top: -1,
    bottom: -1,
    start: -1,
    end: -1,
    borderRadius: FIELD_RADIUS,
    borderWidth: width,
    borderColor: color,
    pointerEvents: 'none',
  };
}

export function ErrorRing({ on, color, width = 1.5 }: { on: boolean; color?: string; width?: number }) {
  const { c } = useTheme();
  const rm = useRm();
  const opacity = useTiming(on ? 1 : 0, { duration: rm ? RM_FADE : D.fast, easing: E.move });
  const animated = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return <Animated.View style={[ring(color ?? c.error, width), animated]} />;
}
