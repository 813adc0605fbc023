import type { StackNavigationOptions } from 'expo-router/js-stack';
import { Animated, Easing } from 'react-native';

import { ownLayer } from '@/platform/view/own-layer';
import { motion } from '@/ui/tokens';

const ENTER_OFFSET = 24;
const COVERED_OFFSET = -8;
const VEIL = 0.4;
const FADE_MS = 200;
const CLOSE_MS = 144;

const clamped = { extrapolate: 'clamp' } as const;

/** How the one stack moves between screens: the newcomer slides in from the end edge under a fade. */
export function stackOptions(
  isRTL: boolean,
  reducedMotion: boolean,
  canvasColour: string,
): StackNavigationOptions {
  const direction = reducedMotion ? 0 : isRTL ? -1 : 1;
  return {
    headerShown: false,
    animation: 'default',
    gestureEnabled: true,
    // Turns with the router's locale direction; the inverted kind would turn twice.
    gestureDirection: 'horizontal',
    keyboardHandlingEnabled: false,
    cardOverlayEnabled: true,
    cardStyle: { flex: 1, overflow: 'hidden', backgroundColor: canvasColour },
    transitionSpec: {
      open: {
        animation: 'timing',
        config: {
          duration: reducedMotion ? FADE_MS : motion.base,
          easing: Easing.bezier(...motion.easeTurn),
        },
      },
      close: {
        animation: 'timing',
        config: { duration: reducedMotion ? FADE_MS : CLOSE_MS, easing: Easing.bezier(...motion.easeLeave) },
      },
    },
    cardStyleInterpolator: ({ current, next }) => {
      const entering = current.progress.interpolate({
        inputRange: [0, 1],
        outputRange: [ENTER_OFFSET * direction, 0],
        ...clamped,
      });
      const covered = next?.progress.interpolate({
        inputRange: [0, 1],
        outputRange: [0, COVERED_OFFSET * direction],
        ...clamped,
      });
      return {
        cardStyle: {
          ...ownLayer,
          opacity: current.progress.interpolate({ inputRange: [0, 1], outputRange: [0, 1], ...clamped }),
          transform: [{ translateX: covered ? Animated.add(entering, covered) : entering }],
        },
        overlayStyle: {
          ...ownLayer,
          backgroundColor: canvasColour,
          opacity: current.progress.interpolate({ inputRange: [0, 1], outputRange: [0, VEIL], ...clamped }),
        },
      };
    },
  };
}
