import type { ComponentProps } from 'react';
import Animated, { type CSSAnimationTimingFunction } from 'react-native-reanimated';
import { Path } from 'react-native-svg';

import { CSS } from '../css-curves';
import { D, useRm } from '../motion';
import { usePlayed } from '../use-played';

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
  easing?: CSSAnimationTimingFunction;
  play?: boolean;
  /** Whole from the first frame on. */
  drawn?: boolean;
}

/** A path that draws itself along its length; stands inside a drawing surface. */
export function ArcDraw({
  length,
  duration = D.glance,
  delay = 0,
  easing = CSS.turn,
  play = true,
  drawn = false,
  strokeLinecap = 'round',
  fill = 'none',
  ...path
}: ArcDrawProps) {
  const rm = useRm();
  const line = { ...path, strokeLinecap, fill };
  if (drawn || (rm && play)) return <Path {...line} />;
  // Another time or pace draws it anew.
  return (
    play && (
      <Drawing
        key={`${delay} ${duration}`}
        {...line}
        length={length}
        duration={duration}
        delay={delay}
        easing={easing}
      />
    )
  );
}

type DrawingProps = Omit<ArcDrawProps, 'play' | 'drawn'> &
  Required<Pick<ArcDrawProps, 'duration' | 'delay' | 'easing'>>;

function Drawing({ length, duration, delay, easing, strokeOpacity = 1, ...line }: DrawingProps) {
  if (usePlayed(delay + duration)) return <Path {...line} strokeOpacity={strokeOpacity} />;
  // A round cap would leave a dot where nothing is drawn yet.
  const hidden = { strokeDashoffset: length, strokeOpacity: 0 };
  return (
    <AnimatedPath
      {...line}
      {...hidden}
      strokeDasharray={[length, length]}
      animatedProps={{
        animationName: {
          from: hidden,
          '1%': { strokeOpacity },
          to: { strokeDashoffset: 0, strokeOpacity },
        },
        animationDuration: duration,
        animationDelay: delay,
        animationTimingFunction: easing,
        animationFillMode: 'forwards',
      }}
    />
  );
}
