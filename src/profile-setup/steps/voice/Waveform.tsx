import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

import { E, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

const HEIGHT = 36;
const PULSING_BARS = 3;

interface WaveformProps {
  bars: readonly number[];
  mode: 'idle' | 'recording' | 'playback';
  /** From 0 to 1. */
  progress: number;
  playing: boolean;
}

export function Waveform({ bars, mode, progress, playing }: WaveformProps) {
  const { c } = useTheme();
  const playhead = Math.floor(progress * bars.length);
  const colorAt = (index: number) => {
    if (mode === 'idle') return c.edge;
    return mode === 'recording' || index < playhead ? c.fg : c.placeholder;
  };
  return (
    <View aria-hidden style={styles.wave}>
      {bars.map((value, index) => {
        const look = [
          styles.bar,
          { height: Math.min(HEIGHT, Math.max(4, value)), backgroundColor: colorAt(index) },
        ];
        const ahead = index - playhead;
        return mode === 'playback' && playing && ahead >= 0 && ahead < PULSING_BARS ? (
          <PulsingBar key={index} delay={100 + ahead * 70} look={look} />
        ) : (
          <View key={index} style={look} />
        );
      })}
    </View>
  );
}

/** From 1 to 0.4 and back, without end; stays at 1 under reduced motion. */
function usePulse(duration: number, delay = 0) {
  const rm = useRm();
  const pulse = useSharedValue(1);
  useEffect(() => {
    if (rm) return;
    pulse.set(withDelay(delay, withRepeat(withTiming(0.4, { duration, easing: E.cssEaseInOut }), -1, true)));
    return () => pulse.set(1);
  }, [rm, duration, delay, pulse]);
  return pulse;
}

function PulsingBar({ delay, look }: { delay: number; look: object[] }) {
  const pulse = usePulse(450, delay);
  const scaled = useAnimatedStyle(() => ({ transform: [{ scaleY: pulse.get() }] }));
  return <Animated.View style={[look, scaled]} />;
}

export function RecDot() {
  const { c } = useTheme();
  const pulse = usePulse(600);
  const faded = useAnimatedStyle(() => ({ opacity: pulse.get() }));
  return <Animated.View style={[styles.dot, { backgroundColor: c.error }, faded]} />;
}

const styles = StyleSheet.create({
  wave: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: 2.5,
    height: HEIGHT,
    overflow: 'hidden',
  },
  bar: { width: 3, borderRadius: 2 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
