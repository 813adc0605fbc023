import Animated, { useAnimatedProps, type SharedValue } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

const AnimatedPath = Animated.createAnimatedComponent(Path);

const COUNT_LEN = 55.3;

interface CountdownArcProps {
  /** 0 = the whole time is left. */
  progress: SharedValue<number>;
  color: string;
}

/** The time that is left to take something back. */
export function CountdownArc({ progress, color }: CountdownArcProps) {
  const left = useAnimatedProps(() => ({
    strokeDashoffset: COUNT_LEN * progress.get(),
    // Its round end would stay as a dot.
    strokeOpacity: progress.get() < 1 ? 1 : 0,
  }));
  const stroke = {
    d: 'M10 40 A 24 24 0 0 1 50 22',
    stroke: color,
    strokeWidth: 5,
    strokeLinecap: 'round',
    fill: 'none',
  } as const;
  return (
    <Svg width={26} height={26} viewBox="0 0 64 64">
      <Path {...stroke} strokeOpacity={0.25} />
      <AnimatedPath {...stroke} strokeDasharray={[COUNT_LEN, COUNT_LEN]} animatedProps={left} />
    </Svg>
  );
}
