import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { D, E, RM_FADE, useRm } from '../motion';
import { Txt, type TxtProps } from '../Txt';

interface WeightSettleProps extends Omit<TxtProps, 'ref'> {
  delay?: number;
  duration?: number;
  play?: boolean;
}

/** A title that settles from a light to a bold weight while it rises into place. */
export function WeightSettle({
  delay = 0,
  duration = D.slow,
  weight = 700,
  play = true,
  ...text
}: WeightSettleProps) {
  const rm = useRm();
  const progress = useSharedValue(0);
  useEffect(() => {
    if (!play) return;
    progress.set(0);
    const timing = rm ? { duration: RM_FADE, easing: E.cssEaseOut } : { duration, easing: E.turn };
    progress.set(withDelay(delay, withTiming(1, timing)));
  }, [play, delay, duration, rm, progress]);

  const bold = useAnimatedStyle(() => {
    const p = progress.get();
    return { opacity: rm ? p : p * p, transform: [{ translateY: rm ? 0 : 8 * (1 - p) }] };
  });
  const light = useAnimatedStyle(() => {
    const p = progress.get();
    return { opacity: p * (1 - p), transform: [{ translateY: 8 * (1 - p) }] };
  });

  return (
    <View>
      <Animated.View style={bold}>
        <Txt {...text} weight={weight} />
      </Animated.View>
      {!rm && (
        <Animated.View aria-hidden style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }, light]}>
          <Txt {...text} weight={300} />
        </Animated.View>
      )}
    </View>
  );
}
