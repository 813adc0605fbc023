import { useEffectEvent, useLayoutEffect, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { ownLayer } from '@/platform/view/own-layer';
import { E, RM_FADE, useRm } from '@/ui/motion';

import { MOTIONS, type Phase } from './phases';

interface CardMotionProps {
  /** None: the card stands still. */
  phase: Phase | undefined;
  onLeft?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function CardMotion({ phase, onLeft, style, children }: CardMotionProps) {
  const rm = useRm();
  const shown = useSharedValue(phase && !MOTIONS[phase].leaves ? 0 : 1);
  const shift = useSharedValue(0);
  const left = useEffectEvent(() => onLeft?.());

  useLayoutEffect(() => {
    if (!phase) return;
    const { leaves, dy, duration } = MOTIONS[phase];
    const timing = { duration: rm ? RM_FADE : duration, easing: leaves ? E.leave : E.turn };
    const distance = rm ? 0 : dy;
    if (leaves) {
      const ended = () => left();
      shift.set(withTiming(distance, timing));
      shown.set(
        withTiming(0, timing, (finished) => {
          if (finished) scheduleOnRN(ended);
        }),
      );
    } else {
      // The next card was drawn already, below: it too begins from nothing.
      shown.set(0);
      shift.set(distance);
      shift.set(withTiming(0, timing));
      shown.set(withTiming(1, timing));
    }
  }, [phase, rm, shift, shown]);

  const moved = useAnimatedStyle(() => ({ opacity: shown.get(), transform: [{ translateY: shift.get() }] }));
  return <Animated.View style={[style, phase && ownLayer, moved]}>{children}</Animated.View>;
}
