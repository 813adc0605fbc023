import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle, Rect } from 'react-native-svg';

import { useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

export const SPIN_MS = 1_400;

/** Stands at rest when first drawn, and spins for every round after that. Its neck points down at the member. */
export function SpinningBottle({ rounds, toMe }: { rounds: number; toMe: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  const rest = toMe ? 0 : 180;
  const angle = useSharedValue(rest);
  const shownRound = useRef(rounds);

  useEffect(() => {
    const spun = shownRound.current !== rounds;
    shownRound.current = rounds;
    if (rm || !spun) return angle.set(rest);
    const landing = Math.ceil(angle.get() / 360) * 360 + 3 * 360 + rest;
    angle.set(withTiming(landing, { duration: SPIN_MS, easing: Easing.out(Easing.cubic) }));
  }, [rounds, rest, rm, angle]);

  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));

  return (
    <View aria-hidden style={styles.table}>
      <Animated.View style={turned}>
        <Svg width={34} height={84} fill="none">
          <Rect x={7} y={2} width={20} height={58} rx={10} stroke={c.fg} strokeWidth={3} />
          <Rect x={12} y={58} width={10} height={16} rx={3} stroke={c.fg} strokeWidth={3} />
          <Circle cx={17} cy={77} r={5} fill={c.accent} />
        </Svg>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ table: { height: 96, alignItems: 'center', justifyContent: 'center' } });
