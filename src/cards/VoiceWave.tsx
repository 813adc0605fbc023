import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedProps, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

import { E, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

const AnimatedPath = Animated.createAnimatedComponent(Path);

const BARS = [
  11, 24, 8, 20, 9, 12, 20, 17, 18, 15, 15, 9, 23, 7, 22, 6, 13, 18, 17, 19, 18, 14, 6, 21, 7, 24,
];
const BAR = 3;
const STEP = BAR + 2.5;
const HEIGHT = 30;
const SWING_MS = 340;

/** All bars as one line with round ends, so that a frame changes one thing and not twenty-six. */
function wavePath(phase: number): string {
  'worklet';
  return BARS.map((height, i) => {
    const scale = phase === 0 ? 1 : 1 - 0.45 * Math.abs(2 * ((phase + (i % 4) / 4) % 1) - 1);
    const length = height * scale - BAR;
    return `M${BAR / 2 + i * STEP} ${(HEIGHT - length) / 2}v${length}`;
  }).join('');
}

/** The same for every voice: it shows that something plays, not what. */
export function VoiceWave({ playing }: { playing: boolean }) {
  const { c } = useTheme();
  const moves = !useRm() && playing;
  const phase = useSharedValue(0);
  useEffect(() => {
    if (!moves) return;
    phase.set(withRepeat(withTiming(1, { duration: SWING_MS, easing: E.cssEaseInOut }), -1, true));
    return () => phase.set(0);
  }, [moves, phase]);
  const bars = useAnimatedProps(() => ({ d: wavePath(phase.get()) }));

  return (
    <View aria-hidden style={styles.wave}>
      <Svg width={BARS.length * STEP} height={HEIGHT}>
        <AnimatedPath animatedProps={bars} stroke={c.fg2} strokeWidth={BAR} strokeLinecap="round" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ wave: { flex: 1, height: HEIGHT, overflow: 'hidden' } });
