import { View } from 'react-native';
import Animated, { useAnimatedProps, type EasingFunctionFactory } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';

import { D, useRm } from './motion';
import { onPhoto, useTheme } from './theme';
import { useTiming } from './use-timing';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

interface ProgressRingProps {
  size: number;
  radius: number;
  width: number;
  /** From 0 to 1. */
  share: number;
  on?: 'page' | 'photo';
  /** The curve on which it runs to a new share; without one it jumps. */
  easing?: EasingFunctionFactory;
}

/** Fills clockwise from the top, in both directions of writing. */
export function ProgressRing({ size, radius, width, share, on = 'page', easing }: ProgressRingProps) {
  const { c } = useTheme();
  const rm = useRm();
  const shown = useTiming(share, { duration: easing && !rm ? D.base : 0, easing });
  const length = 2 * Math.PI * radius;
  const arc = useAnimatedProps(() => ({
    strokeDashoffset: length * (1 - shown.get()),
    // The round cap would leave a dot where nothing is drawn yet.
    strokeOpacity: shown.get() > 0.002 ? 1 : 0,
  }));
  const circle = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: width, fill: 'none' };
  return (
    <View style={{ transform: [{ rotate: '-90deg' }] }}>
      <Svg width={size} height={size}>
        {on === 'page' ? (
          <Circle {...circle} stroke={c.edge} />
        ) : (
          <Circle {...circle} stroke={onPhoto.mark} strokeOpacity={0.3} />
        )}
        <AnimatedCircle
          {...circle}
          stroke={on === 'page' ? c.fg : onPhoto.mark}
          strokeLinecap="round"
          strokeDasharray={[length, length]}
          animatedProps={arc}
        />
      </Svg>
    </View>
  );
}
