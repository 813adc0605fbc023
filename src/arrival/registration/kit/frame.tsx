import type { ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useTiming } from '@/ui/use-timing';
import { FIELD_RADIUS, ring } from '@/ui/fields/rings';
import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

/** The box of a typed and of a picked value alike. */
export function useFrame(focused = false): ViewStyle {
  const { c } = useTheme();
  return {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: FIELD_RADIUS,
    borderColor: focused ? c.fg : c.control,
    backgroundColor: c.field,
  };
}

export function FrameRing({ on }: { on: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  const opacity = useTiming(on ? 1 : 0, { duration: rm ? RM_FADE : D.fast, easing: E.move });
  const animated = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return <Animated.View style={[ring(c.error, 2), animated]} />;
}
