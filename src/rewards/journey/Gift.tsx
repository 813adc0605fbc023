import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle, Line, Path, Rect } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { E, SPRING_DOT, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

import type { Point } from './journey';

const FRAME = { width: 40, height: 90 };
/** What everything is placed by: the middle of the box, a little above its floor. */
const ANCHOR = { x: 20, y: 70 };
const SPARKS: Point[] = [
  { x: -14, y: -50 },
  { x: 14, y: -52 },
  { x: -10, y: -34 },
  { x: 12, y: -36 },
];

/** Opens once the goal is reached. */
export function Gift({ at, open }: { at: Point; open: boolean }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={t(open ? 'j11b.gift.open' : 'j11b.gift')}
      style={[styles.frame, { left: at.x - ANCHOR.x, top: at.y - ANCHOR.y }]}
    >
      {open && <Surprise />}
      <Svg width={FRAME.width} height={FRAME.height} viewBox={`${-ANCHOR.x} ${-ANCHOR.y} 40 90`}>
        <Rect x={-13} y={-5} width={26} height={20} rx={4} fill={c.canvas} stroke={c.fg} strokeWidth={2.2} />
        <Line x1={0} y1={-5} x2={0} y2={15} stroke={c.fg} strokeWidth={2.2} />
      </Svg>
      <Lid open={open} />
      {open && !rm && SPARKS.map((spark, i) => <Spark key={i} at={spark} delay={1_300 + 40 * i} />)}
    </View>
  );
}

function Lid({ open }: { open: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  const lift = useSharedValue(rm && open ? 1 : 0);
  useEffect(() => {
    if (rm) return lift.set(open ? 1 : 0);
    const off = withTiming(1, { duration: 600, easing: E.turn });
    const wiggle = withSequence(
      withTiming(1, { duration: 360, easing: E.turn }),
      withTiming(0, { duration: 540, easing: E.turn }),
    );
    lift.set(0);
    lift.set(open ? withDelay(1_000, off) : withDelay(1_100, withRepeat(wiggle, 2)));
  }, [open, rm, lift]);
  const lifted = useAnimatedStyle(() => {
    const p = lift.get();
    const [x, y, turn] = open ? [12, -16, 24] : [-2, -5, -10];
    return { transform: [{ translateX: x * p }, { translateY: y * p }, { rotate: `${turn * p}deg` }] };
  });
  return (
    <Animated.View style={[styles.lid, open ? styles.hingeRight : styles.hingeLeft, lifted]}>
      <Svg width={36} height={20} viewBox="-18 -24 36 20">
        <Rect x={-16} y={-13} width={32} height={8} rx={3} fill={c.fg} />
        <Path
          d="M0 -13 A6 6 0 0 0 -8 -19 M0 -13 A6 6 0 0 1 8 -19"
          fill="none"
          stroke={c.fg}
          strokeWidth={2.4}
          strokeLinecap="round"
        />
        <Circle cy={-13} r={2.6} fill={c.fg} />
      </Svg>
    </Animated.View>
  );
}

/** The dot that was in the box. */
function Surprise() {
  const { c } = useTheme();
  const rm = useRm();
  const risen = useSharedValue(rm ? 1 : 0);
  useEffect(() => {
    if (!rm) risen.set(withDelay(1_200, withSpring(1, SPRING_DOT)));
  }, [rm, risen]);
  const rising = useAnimatedStyle(() => {
    const p = risen.get();
    return {
      opacity: Math.min(1, 1.5 * p),
      transform: [{ translateY: -46 * p }, { scale: 0.4 + 0.6 * p }],
    };
  });
  return <Animated.View style={[styles.surprise, { backgroundColor: c.accent }, rising]} />;
}

function Spark({ at: { x, y }, delay }: { at: Point; delay: number }) {
  const { c } = useTheme();
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(withDelay(delay, withTiming(1, { duration: 700, easing: E.cssEaseOut })));
  }, [delay, progress]);
  const sparkling = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.4, 1], [0, 0.6, 0]),
    transform: [{ scale: interpolate(progress.get(), [0, 0.4, 1], [0, 1, 1]) }],
  }));
  const place = { left: ANCHOR.x + x - 1.8, top: ANCHOR.y + y - 1.8 };
  return <Animated.View style={[styles.spark, place, { backgroundColor: c.fg }, sparkling]} />;
}

const styles = StyleSheet.create({
  frame: { position: 'absolute', ...FRAME },
  lid: { position: 'absolute', left: ANCHOR.x - 18, top: ANCHOR.y - 24 },
  hingeLeft: { transformOrigin: 'left bottom' },
  hingeRight: { transformOrigin: 'right bottom' },
  surprise: {
    position: 'absolute',
    left: ANCHOR.x - 6,
    top: ANCHOR.y - 2,
    width: 12,
    height: 12,
    borderRadius: 6,
  },
  spark: { position: 'absolute', width: 3.6, height: 3.6, borderRadius: 1.8 },
});
