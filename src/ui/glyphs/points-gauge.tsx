import { useEffect } from 'react';
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle, Path } from 'react-native-svg';

import { D, E, useRm } from '../motion';
import { useTheme } from '../theme';
import { useTiming } from '../use-timing';

import { gaugeArc, gaugePoint } from './gauge';

const AnimatedPath = Animated.createAnimatedComponent(Path);
const AnimatedCircle = Animated.createAnimatedComponent(Circle);

const line = { fill: 'none', strokeWidth: 2.4, strokeLinecap: 'round' } as const;
const TRACK = 'M5 17 A9 9 0 1 1 19 17';

interface PointsGaugeProps {
  size: number;
  ink: string;
  dot: string;
  hollow: boolean;
  /** 0 to 1 */
  progress: number;
}

function PointsGauge({ size, ink, dot, hollow, progress }: PointsGaugeProps) {
  const rm = useRm();
  const target = Math.min(1, Math.max(0, progress));
  const fraction = useTiming(target, { duration: rm ? 0 : D.exitShort, easing: E.turn });
  const dotOpacity = useSharedValue(hollow ? 0 : 1);

  useEffect(() => {
    if (!hollow) dotOpacity.set(1);
    else dotOpacity.set(rm ? 0 : withTiming(0, { duration: 400, easing: E.leave }));
  }, [hollow, rm, dotOpacity]);

  const arc = useAnimatedProps(() => ({
    d: gaugeArc(fraction.get()),
    strokeOpacity: fraction.get() > 0.001 ? 1 : 0,
  }));
  const ring = useAnimatedProps(() => {
    const { x, y } = gaugePoint(fraction.get());
    return { cx: x, cy: y };
  });
  const disc = useAnimatedProps(() => {
    const { x, y } = gaugePoint(fraction.get());
    return { cx: x, cy: y, fillOpacity: dotOpacity.get() };
  });

  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path {...line} d={TRACK} stroke={ink} strokeOpacity={0.25} />
      <AnimatedPath {...line} stroke={ink} animatedProps={arc} />
      <AnimatedCircle
        r={2.4}
        fill="transparent"
        stroke={ink}
        strokeWidth={hollow ? 1.2 : 0}
        animatedProps={ring}
      />
      <AnimatedCircle r={2.4} fill={dot} animatedProps={disc} />
    </Svg>
  );
}

interface PointsGlyphProps {
  size?: number;
  state?: 'default' | 'earn' | 'hollow' | 'offline';
  /** 0 to 1; without it the glyph stands still. */
  progress?: number;
}

export function PointsGlyph({ size = 18, state = 'default', progress }: PointsGlyphProps) {
  const { c } = useTheme();
  const ink = state === 'offline' ? c.fg3 : c.fg;
  const dot = state === 'earn' ? c.accent : ink;
  const hollow = state === 'hollow';
  if (progress !== undefined) {
    return <PointsGauge size={size} ink={ink} dot={dot} hollow={hollow} progress={progress} />;
  }
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path {...line} d={TRACK} stroke={ink} strokeOpacity={0.25} />
      <Path {...line} d="M5 17 A9 9 0 0 1 10 4.3" stroke={ink} />
      <Circle
        cx={10}
        cy={4.3}
        r={2.4}
        fill={hollow ? 'transparent' : dot}
        stroke={ink}
        strokeWidth={hollow ? 1.2 : 0}
      />
    </Svg>
  );
}
