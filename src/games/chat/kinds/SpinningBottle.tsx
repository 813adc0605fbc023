import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle, Path } from 'react-native-svg';

import { useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

export const SPIN_MS = 1_400;

/** Its body, shoulders and neck, upside down. */
const BOTTLE = 'M9 3 H25 Q29 3 29 7 V40 C29 50 21 50 21 60 V76 H13 V60 C13 50 5 50 5 40 V7 Q5 3 9 3 Z';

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
          <Path d={BOTTLE} stroke={c.fg} strokeWidth={3} strokeLinejoin="round" />
          <Path d="M11 78 H23" stroke={c.fg} strokeWidth={5} strokeLinecap="round" />
          <Circle cx={17} cy={26} r={5} fill={c.accent} />
        </Svg>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ table: { height: 96, alignItems: 'center', justifyContent: 'center' } });
