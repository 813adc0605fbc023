import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Path, Rect } from 'react-native-svg';

import { useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

export const SPIN_MS = 1_400;

/** Its body, shoulders and neck, upside down. */
const BOTTLE =
  'M9 3 H25 Q29 3 29 7 V40 Q29 48 23 52 Q21 54 21 58 V80 H13 V58 Q13 54 11 52 Q5 48 5 40 V7 Q5 3 9 3 Z';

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
          <Rect x={5} y={14} width={24} height={18} fill={c.accent} />
          <Path d={BOTTLE} stroke={c.fg} strokeWidth={3} strokeLinejoin="round" />
          <Path d="M12 73 H22" stroke={c.fg} strokeWidth={3} strokeLinecap="round" />
        </Svg>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ table: { height: 96, alignItems: 'center', justifyContent: 'center' } });
