import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';

import { D, E, SPRING_DOT, useRm } from '@/ui/motion';
import { ProgressRing } from '@/ui/ProgressRing';

import { Dot } from '../Dot';

export const RING_SIZE = 280;

/** Fills as the head turns. */
export function GuideRing({ progress, dot }: { progress: number; dot: 'none' | 'loop' | 'still' }) {
  return (
    <View aria-hidden testID="selfie-ring" style={styles.box}>
      <ProgressRing size={RING_SIZE} radius={132} width={4} share={progress} easing={E.move} />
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
  dot: { position: 'absolute', top: -10, left: 10 },
});
