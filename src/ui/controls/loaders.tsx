import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Circle, Path } from 'react-native-svg';

import { labelled } from '../labelled';
import { CSS } from '../css-curves';
import { DL, useRm } from '../motion';
import { useTheme } from '../theme';

const turn = css.keyframes({
  from: { transform: [{ rotate: '0deg' }] },
  to: { transform: [{ rotate: '360deg' }] },
});

/** A turn this slow goes at constant speed; a quicker one speeds up and slows down. */
const SLOW_TURN = 2400;

const turning = (period: number) =>
  ({
    animationName: turn,
    animationDuration: period,
    animationIterationCount: 'infinite',
    animationTimingFunction: period < SLOW_TURN ? CSS.move : 'linear',
  }) as const;

/** A quarter turn, then it fades where it stands. */
export const sweep = css.keyframes({
  '0%': { opacity: 1, transform: [{ rotate: '0deg' }] },
  '70%': { opacity: 1, transform: [{ rotate: '90deg' }] },
  '100%': { opacity: 0, transform: [{ rotate: '90deg' }] },
});

const pulse = css.keyframes({
  '0%': { opacity: 0.4 },
  '50%': { opacity: 1 },
  '100%': { opacity: 0.4 },
});

interface ArcLoaderProps {
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
  label?: string;
  /** Wait in ms before it shows: a quick answer never flashes a loader. */
  appearAfter?: number;
}

export function ArcLoader({ size = 56, color, style, label, appearAfter = DL.loaderAfter }: ArcLoaderProps) {
  const { c } = useTheme();
  const rm = useRm();
  const [waiting, setWaiting] = useState(appearAfter > 0);
  useEffect(() => {
    if (!waiting) return;
    const timer = setTimeout(() => setWaiting(false), appearAfter);
    return () => clearTimeout(timer);
  }, [waiting, appearAfter]);

  const stroke = {
    stroke: color ?? c.fg,
    strokeWidth: size <= 16 ? 6 : 5,
    strokeLinecap: 'round',
    fill: 'none',
  } as const;
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label}
      aria-busy
      style={[{ width: size, height: size, opacity: waiting ? 0 : 1 }, style]}
    >
      <Svg width={size} height={size} viewBox="0 0 64 64">
        <Path d="M10 40 A24 24 0 0 1 50 22" {...stroke} strokeOpacity={0.25} />
      </Svg>
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.arcHead, rm ? styles.arcHeadStill : styles.arcHeadSweeping]}
      >
        <Svg width={size} height={size} viewBox="0 0 64 64">
          <Path d="M10 40 A24 24 0 0 1 22 19" {...stroke} />
        </Svg>
      </Animated.View>
    </View>
  );
}

interface PendingRingProps {
  size?: number;
  color?: string;
  label?: string;
}

/** Marks an item that waits for something. */
export function PendingRing({ size = 20, color, label }: PendingRingProps) {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <View {...labelled('progressbar', label)} style={{ width: size, height: size }}>
      <View
        style={[StyleSheet.absoluteFill, { borderRadius: size / 2, borderWidth: 1.5, borderColor: c.edge }]}
      />
      <Animated.View style={[StyleSheet.absoluteFill, !rm && turning(SLOW_TURN)]}>
        <Svg width={size} height={size} viewBox="0 0 20 20">
          <Path
            d="M10 1.5 A8.5 8.5 0 0 1 18.5 10"
            stroke={color ?? c.fg}
            strokeWidth={2}
            strokeLinecap="round"
            fill="none"
          />
        </Svg>
      </Animated.View>
    </View>
  );
}

interface SweepRingProps {
  size?: number;
  color?: string;
  /** Time of one turn in ms. */
  period?: number;
  stroke?: number;
  style?: StyleProp<ViewStyle>;
  label?: string;
  children?: ReactNode;
}

/** Sweeps round a picture or a number. */
export function SweepRing({
  size = 96,
  color,
  period = SLOW_TURN,
  stroke = 3,
  style,
  label,
  children,
}: SweepRingProps) {
  const { c } = useTheme();
  const rm = useRm();
  const ink = color ?? c.fg;
  const mid = size / 2;
  const r = (size - stroke) / 2;
  return (
    <View
      {...(label && labelled('progressbar', label))}
      style={[styles.centred, { width: size, height: size }, style]}
    >
      <View aria-hidden style={StyleSheet.absoluteFill}>
        <Svg width={size} height={size}>
          <Circle
            cx={mid}
            cy={mid}
            r={r}
            stroke={ink}
            strokeOpacity={0.25}
            strokeWidth={stroke}
            fill="none"
          />
        </Svg>
      </View>
      <Animated.View aria-hidden style={[StyleSheet.absoluteFill, !rm && turning(period)]}>
        <Svg width={size} height={size}>
          <Path
            d={`M${mid} ${mid - r} A${r} ${r} 0 0 1 ${mid + r} ${mid}`}
            stroke={ink}
            strokeWidth={stroke}
            strokeLinecap="round"
            fill="none"
          />
        </Svg>
      </Animated.View>
      {children}
    </View>
  );
}

interface TypingDotsProps {
  color?: string;
  size?: number;
  gap?: number;
}

export function TypingDots({ color, size = 7, gap = 5 }: TypingDotsProps) {
  const { c } = useTheme();
  return (
    <View aria-hidden style={{ flexDirection: 'row', gap }}>
      {[0, 150, 300].map((phase) => (
        <WaveDot key={phase} phase={phase} size={size} color={color ?? c.fg2} />
      ))}
    </View>
  );
}

function WaveDot({ phase, size, color }: { phase: number; size: number; color: string }) {
  const rm = useRm();
  return (
    <Animated.View
      style={[
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          backgroundColor: color,
          opacity: rm ? 0.7 : 0.4,
        },
        !rm && styles.waving,
        !rm && { animationDelay: phase },
      ]}
    />
  );
}

const styles = css.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  // The head turns about the centre of its own circle, below that of the box.
  arcHead: { transformOrigin: ['50%', '62.5%', 0] },
  arcHeadStill: { transform: [{ rotate: '90deg' }] },
  arcHeadSweeping: {
    animationName: sweep,
    animationDuration: 1200,
    animationIterationCount: 'infinite',
    animationTimingFunction: CSS.move,
  },
  waving: {
    animationName: pulse,
    animationDuration: 900,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
});
