import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  cancelAnimation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import type { PagePoint } from '@/core/presence';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { LeftToRight } from '@/ui/LeftToRight';
import { D, E } from '@/ui/motion';
import { Portal } from '@/ui/overlay/portal';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const DOT = 12;
const LABEL_WIDTH = 64;

export interface Ride {
  from: PagePoint;
  to: PagePoint;
  amount: number;
}

/** An earning flies from the member's last touch into the chip, above every screen. */
export function EarnRide({ from, to, amount, onDone }: Ride & { onDone: () => void }) {
  const { c } = useTheme();
  const { num } = useI18n();
  const progress = useSharedValue(0);
  const land = useEffectEvent(onDone);
  useEffect(() => {
    const landed = () => land();
    progress.set(
      withTiming(1, { duration: D.story, easing: E.turn }, (finished) => {
        if (finished) scheduleOnRN(landed);
      }),
    );
    return () => cancelAnimation(progress);
  }, [progress]);

  const dot = useAnimatedStyle(() => {
    const p = progress.get();
    const steps = [0, 0.12, 0.85, 1];
    return {
      opacity: interpolate(p, steps, [0, 1, 1, 0]),
      // A curve that makes for the chip's height first, and then glides across.
      transform: [
        { translateX: from.x + (to.x - from.x) * p ** 2 },
        { translateY: to.y + (from.y - to.y) * (1 - p) ** 2 },
        { scale: interpolate(p, steps, [0.6, 1, 1, 0.5]) },
      ],
    };
  });
  const label = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.12, 0.7, 1], [0, 1, 1, 0]),
    transform: [{ translateY: -8 * progress.get() }],
  }));

  return (
    <Portal>
      <LeftToRight aria-hidden testID="earn-ride" style={styles.layer}>
        <Animated.View style={[styles.dot, { backgroundColor: c.fg }, dot]} />
        <Animated.View style={[styles.label, { left: from.x - LABEL_WIDTH / 2, top: from.y - 40 }, label]}>
          <Txt
            weight={700}
            tabular
            align="center"
            maxFontSizeMultiplier={1}
            style={[styles.amount, { backgroundColor: c.canvas }]}
          >
            {ltr(`+${num(amount)}`)}
          </Txt>
        </Animated.View>
      </LeftToRight>
    </Portal>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  dot: {
    position: 'absolute',
    left: -DOT / 2,
    top: -DOT / 2,
    width: DOT,
    height: DOT,
    borderRadius: DOT / 2,
  },
  label: { position: 'absolute', width: LABEL_WIDTH },
  // A ground of its own: it may rise over a photo.
  amount: { alignSelf: 'center', paddingHorizontal: 8, borderRadius: 12, overflow: 'hidden' },
});
