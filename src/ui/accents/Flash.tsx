import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { D, DL, E } from '../motion';
import { useTheme } from '../theme';

/** Glows once over its parent each time `run` changes to something set. */
export function Flash({ run, radius = 0 }: { run: unknown; radius?: number }) {
  const { c } = useTheme();
  const opacity = useSharedValue(0);
  useEffect(() => {
    if (!run) return;
    opacity.set(DL.flash.from);
    opacity.set(
      withSequence(
        withTiming(DL.flash.to, { duration: DL.flash.duration, easing: E.cssEaseOut }),
        withTiming(0, { duration: D.fast, easing: E.leave }),
      ),
    );
    return () => opacity.set(0);
  }, [run, opacity]);
  const glow = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View
      aria-hidden
      style={[
        StyleSheet.absoluteFill,
        { backgroundColor: c.verified, borderRadius: radius, pointerEvents: 'none' },
        glow,
      ]}
    />
  );
}
