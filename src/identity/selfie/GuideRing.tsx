import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';

import { D, E, SPRING_DOT, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { useTiming } from '@/ui/use-timing';

import { Dot } from '../Dot';

export const RING_SIZE = 280;

const CIRCLE = { cx: RING_SIZE / 2, cy: RING_SIZE / 2, r: 132, strokeWidth: 4, fill: 'none' };
const ROUND = 2 * Math.PI * CIRCLE.r;

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

/** Fills clockwise from the top as the head turns, in both directions of writing. */
export function GuideRing({ progress, dot }: { progress: number; dot: 'none' | 'loop' | 'still' }) {
  const { c } = useTheme();
  const rm = useRm();
  const shown = useTiming(progress, { duration: rm ? 0 : D.base, easing: E.move });
  const arc = useAnimatedProps(() => ({
    strokeDashoffset: ROUND * (1 - shown.get()),
    // The round cap would leave a dot where nothing is drawn yet.
    strokeOpacity: shown.get() > 0.002 ? 1 : 0,
  }));
  return (
    <View aria-hidden testID="selfie-ring" style={styles.box}>
      <View style={styles.fromTop}>
        <Svg width={RING_SIZE} height={RING_SIZE}>
          <Circle {...CIRCLE} stroke={c.edge} />
          <AnimatedCircle
            {...CIRCLE}
            stroke={c.fg}
            strokeLinecap="round"
            strokeDasharray={[ROUND, ROUND]}
            animatedProps={arc}
          />
        </Svg>
      </View>
      {dot !== 'none' && <MintDot looping={dot === 'loop'} />}
    </View>
  );
}

const pulse = () =>
  withSequence(
    withTiming(0, { duration: 0 }),
    withDelay(1500, withTiming(1.15, { duration: D.base, easing: E.turn })),
    withTiming(1, { duration: 180 }),
    withDelay(1080, withTiming(0, { duration: 0 })),
  );

function MintDot({ looping }: { looping: boolean }) {
  const rm = useRm();
  const scale = useSharedValue(looping ? 0 : 1);
  useEffect(() => {
    if (rm) return;
    scale.set(looping ? withRepeat(pulse(), -1) : withSpring(1, SPRING_DOT));
    return () => cancelAnimation(scale);
  }, [looping, rm, scale]);
  const sized = useAnimatedStyle(() => ({ transform: [{ scale: rm ? 1 : scale.get() }] }));
  return (
    <Animated.View style={[styles.dot, sized]}>
      <Dot size={16} color="verified" />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: { width: RING_SIZE, height: RING_SIZE, pointerEvents: 'none' },
  fromTop: { transform: [{ rotate: '-90deg' }] },
  dot: { position: 'absolute', top: -10, left: 10 },
});
