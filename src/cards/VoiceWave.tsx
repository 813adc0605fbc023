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
const LINE = { strokeWidth: BAR, strokeLinecap: 'round' } as const;

/** All bars as one line with round ends, so that a frame changes one thing and not twenty-six. */
function wavePath(phase: number): string {
  'worklet';
  return BARS.map((height, i) => {
    const scale = phase === 0 ? 1 : 1 - 0.45 * Math.abs(2 * ((phase + (i % 4) / 4) % 1) - 1);
    const length = height * scale - BAR;
    return `M${BAR / 2 + i * STEP} ${(HEIGHT - length) / 2}v${length}`;
  }).join('');
}

const STILL = wavePath(0);

/** The same for every voice: it shows that something plays, not what. */
export function VoiceWave({ playing }: { playing: boolean }) {
  const { c } = useTheme();
  const moves = !useRm() && playing;
  return (
    <View aria-hidden style={styles.wave}>
      <Svg width={BARS.length * STEP} height={HEIGHT}>
        {moves ? <Swinging color={c.fg2} /> : <Path d={STILL} stroke={c.fg2} {...LINE} />}
      </Svg>
    </View>
  );
}

function Swinging({ color }: { color: string }) {
  const phase = useSharedValue(0);
  useEffect(() => {
    phase.set(withRepeat(withTiming(1, { duration: SWING_MS, easing: E.cssEaseInOut }), -1, true));
  }, [phase]);
  const bars = useAnimatedProps(() => ({ d: wavePath(phase.get()) }));
  return <AnimatedPath animatedProps={bars} stroke={color} {...LINE} />;
}

const styles = StyleSheet.create({ wave: { flex: 1, height: HEIGHT, overflow: 'hidden' } });
