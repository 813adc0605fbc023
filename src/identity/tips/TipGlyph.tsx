import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
  type WithTimingConfig,
} from 'react-native-reanimated';
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';

import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

import { Dot } from '../Dot';

const SIZE = 64;

/** A drawing comes in strokes, each after its delay, and its accent dot last. */
interface Drawing {
  strokes: { delay: number; shape: ReactNode; /** There in half the time. */ quick?: boolean }[];
  dot: { x: number; y: number; r: number; delay: number };
}

const DRAWINGS = {
  place: {
    strokes: [
      { delay: 0, shape: <Path d="M15 26 A17 17 0 0 1 32 9" /> },
      { delay: 60, shape: <Path d="M32 9 A17 17 0 0 1 49 26" /> },
      { delay: 60, quick: true, shape: <Path d="M15 33 Q24 46 32 58 Q40 46 49 33" /> },
    ],
    dot: { x: 32, y: 26, r: 7, delay: 240 },
  },
  money: {
    strokes: [
      {
        delay: 0,
        shape: (
          <G strokeOpacity={0.55}>
            <Rect x={8} y={18} width={48} height={30} rx={7} strokeWidth={3.2} />
            <Circle cx={32} cy={33} r={6} strokeWidth={3} />
          </G>
        ),
      },
      { delay: 120, shape: <Path d="M14 54 L50 12" /> },
    ],
    dot: { x: 50, y: 12, r: 6, delay: 300 },
  },
  stay: {
    strokes: [
      {
        delay: 0,
        shape: (
          <Path
            d="M12 10 H52 a6 6 0 0 1 6 6 V40 a6 6 0 0 1 -6 6 H28 L16 56 V46 H12 a6 6 0 0 1 -6 -6 V16 a6 6 0 0 1 6 -6 Z"
            strokeWidth={3.2}
          />
        ),
      },
      { delay: 120, shape: <Path d="M39.8 23 A10.8 10.8 0 0 1 29 33.8" strokeWidth={7.2} /> },
    ],
    dot: { x: 27.2, y: 21.2, r: 4.8, delay: 240 },
  },
} satisfies Record<string, Drawing>;

export function TipGlyph({ kind }: { kind: keyof typeof DRAWINGS }) {
  const { strokes, dot }: Drawing = DRAWINGS[kind];
  return (
    <View key={kind} style={{ width: SIZE, height: SIZE }}>
      {strokes.map((stroke, i) => (
        <Stroke key={i} {...stroke} />
      ))}
      <AccentDot {...dot} />
    </View>
  );
}

/** From 0 to 1 once; under reduced motion everything fades in together. */
function useEntrance(delay: number, { duration, easing }: WithTimingConfig) {
  const rm = useRm();
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(0);
    progress.set(
      rm
        ? withTiming(1, { duration: RM_FADE, easing: E.cssEaseOut })
        : withDelay(delay, withTiming(1, { duration, easing })),
    );
  }, [rm, delay, duration, easing, progress]);
  return progress;
}

function Stroke({ delay, shape, quick = false }: Drawing['strokes'][number]) {
  const { c } = useTheme();
  const progress = useEntrance(delay, { duration: D.base, easing: E.cssEaseOut });
  const shown = useAnimatedStyle(() => ({ opacity: Math.min(1, progress.get() * (quick ? 2 : 1)) }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, shown]}>
      <Svg
        width={SIZE}
        height={SIZE}
        fill="none"
        stroke={c.fg}
        strokeWidth={8}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {shape}
      </Svg>
    </Animated.View>
  );
}

function AccentDot({ x, y, r, delay }: Drawing['dot']) {
  const rm = useRm();
  const progress = useEntrance(delay, { duration: D.slow, easing: E.dot });
  const grown = useAnimatedStyle(() => ({
    opacity: Math.min(1, progress.get() * (rm ? 1 : 3)),
    transform: [{ scale: rm ? 1 : progress.get() }],
  }));
  return (
    <Animated.View style={[{ position: 'absolute', left: x - r, top: y - r }, grown]}>
      <Dot size={2 * r} color="accent" />
    </Animated.View>
  );
}
