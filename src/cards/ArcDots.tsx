import Animated, { useAnimatedProps } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';

import { D, E, useRm } from '@/ui/motion';
import { onPhoto } from '@/ui/theme';
import { useTiming } from '@/ui/use-timing';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

const RADIUS = 130.1;
/** The outer two of six dots reach past the drawing's 120 points. */
const SPILL = 2;

function dotPosition(index: number, count: number) {
  'worklet';
  const fromMiddle = (index - (count - 1) / 2) * 23;
  return { cx: 60 + fromMiddle, cy: 139.1 - Math.sqrt(RADIUS ** 2 - fromMiddle ** 2) };
}

/** A pager's dots, on an arc that the current one slides along. */
export function ArcDots({ count, index }: { count: number; index: number }) {
  const rm = useRm();
  const at = useTiming(index, { duration: rm ? 0 : D.base, easing: E.move });
  const current = useAnimatedProps(() => dotPosition(at.get(), count));
  const [width, height] = [120 + 2 * SPILL, 22 + 3 * SPILL];
  return (
    <Svg width={width} height={height} viewBox={`${-SPILL} 0 ${width} ${height}`}>
      {Array.from({ length: count }, (_, i) => (
        <Circle key={i} {...dotPosition(i, count)} r={2.6} fill={onPhoto.dot} />
      ))}
      <AnimatedCircle animatedProps={current} r={4} fill={onPhoto.mark} />
    </Svg>
  );
}
