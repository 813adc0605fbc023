import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { D, E, RM_FADE, useRm } from '../motion';
import { useTheme } from '../theme';

const DOT = 9;

interface CompletenessDotsProps {
  done: number;
  total: number;
  label: string;
}

/** A row of dots that fill one after another. */
export function CompletenessDots({ done, total, label }: CompletenessDotsProps) {
  const { c } = useTheme();
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      style={{ flexDirection: 'row', gap: 7 }}
    >
      {Array.from({ length: total }, (_, i) => (
        <View key={i} style={{ width: DOT, height: DOT }}>
          <View style={[styles.disc, { borderWidth: 1.5, borderColor: i < done ? c.fg : c.edge }]} />
          {i < done && <DotFill delay={320 + 40 * i} />}
        </View>
      ))}
    </View>
  );
}

function DotFill({ delay }: { delay: number }) {
  const { c } = useTheme();
  const rm = useRm();
  const progress = useSharedValue(0);

  useEffect(() => {
    progress.set(0);
    progress.set(withDelay(delay, withTiming(1, { duration: rm ? RM_FADE : D.base, easing: E.turn })));
  }, [delay, rm, progress]);

  const animated = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ scale: rm ? 1 : 0.6 + 0.4 * progress.get() }],
  }));
  return <Animated.View style={[styles.disc, { backgroundColor: c.fg }, animated]} />;
}

const styles = StyleSheet.create({
  disc: { position: 'absolute', width: DOT, height: DOT, borderRadius: DOT / 2 },
});
