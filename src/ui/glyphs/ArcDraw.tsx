import { useEffect, type ComponentProps } from 'react';
import Animated, {
  cancelAnimation,
  useAnimatedProps,
  useSharedValue,
  withDelay,
  withTiming,
  type EasingFunction,
  type EasingFunctionFactory,
} from 'react-native-reanimated';
import { Path } from 'react-native-svg';

import { D, E, useRm } from '../motion';

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** The length of a circular arc. */
export function arcLength(radius: number, degrees: number): number {
  return (Math.PI * radius * Math.abs(degrees)) / 180;
}

/** The length of the shorter arc of a circle between two points on it. */
export function arcLengthFrom(radius: number, x1: number, y1: number, x2: number, y2: number): number {
  return 2 * radius * Math.asin(Math.min(1, Math.hypot(x2 - x1, y2 - y1) / (2 * radius)));
}

interface ArcDrawProps extends Omit<
  ComponentProps<typeof Path>,
  'd' | 'strokeDasharray' | 'strokeDashoffset'
> {
  d: string;
  /** At least the length of the path, or its tail shows before it is drawn. */
  length: number;
  duration?: number;
  delay?: number;
  easing?: EasingFunction | EasingFunctionFactory;
  play?: boolean;
  /** Whole from the first frame on. */
  drawn?: boolean;
}

/** A path that draws itself along its length; stands inside a drawing surface. */
export function ArcDraw({
  length,
  duration = D.glance,
  delay = 0,
  easing = E.turn,
  play = true,
  drawn = false,
  strokeLinecap = 'round',
  fill = 'none',
  strokeOpacity = 1,
  ...path
}: ArcDrawProps) {
  const rm = useRm();
  const shown = useSharedValue(drawn || (rm && play) ? 1 : 0);

  useEffect(() => {
    if (drawn || rm) {
      shown.set(drawn || play ? 1 : 0);
      return;
    }
    shown.set(0);
    if (play) shown.set(withDelay(delay, withTiming(1, { duration, easing })));
    return () => cancelAnimation(shown);
  }, [play, drawn, rm, delay, duration, easing, shown]);

  const stroke = useAnimatedProps(() => ({
    strokeDashoffset: length * (1 - shown.get()),
    // A round cap would leave a dot where nothing is drawn yet.
    strokeOpacity: shown.get() === 0 ? 0 : strokeOpacity,
  }));

  return (
    <AnimatedPath
      {...path}
      strokeLinecap={strokeLinecap}
      fill={fill}
      strokeDasharray={[length, length]}
      animatedProps={stroke}
    />
  );
}
