import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

const LIFE_MS = 800;
const SETTLE_MS = 56;

/** A dot that shows for a moment on its parent's corner, once: give it a new key to play it again. */
export function EnabledFlash() {
  const { c } = useTheme();
  const rm = useRm();
  const opacity = useSharedValue(0);
  const scale = useSharedValue(0);

  useEffect(() => {
    const duration = rm ? RM_FADE : D.fast;
    const out = withTiming(0, { duration, easing: E.leave });
    opacity.set(withSequence(withTiming(1, { duration }), withDelay(LIFE_MS - 2 * duration, out)));
    scale.set(
      rm
        ? 1
        : withSequence(
            withTiming(1.15, { duration, easing: E.turn }),
            withTiming(1, { duration: SETTLE_MS }),
          ),
    );
  }, [rm, opacity, scale]);

  const play = useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ scale: scale.get() }] }));
  return <Animated.View style={[styles.dot, { backgroundColor: c.verified, borderColor: c.canvas }, play]} />;
}

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: -6,
    end: -6,
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 2,
    pointerEvents: 'none',
  },
});
