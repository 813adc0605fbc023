import Animated, { useAnimatedProps, type SharedValue } from 'react-native-reanimated';
import { Circle, G, LinearGradient, Path, Stop } from 'react-native-svg';

import { star } from '@/ui/scenes/shapes';
import { EASE, sample, type Track } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

const AnimatedPath = Animated.createAnimatedComponent(Path);

const PEAK_X = 126;
/** Where the mountains fade into the street. */
const FOOT = 120;

/** Measured from the top of the box; a low sky shows only those above its mountains. */
const STARS = [
  { x: 66, down: 20, half: 3.4, delay: 0 },
  { x: 112, down: 13, half: 2, delay: 600 },
  { x: 242, down: 16, half: 2.2, delay: 900 },
  { x: 90, down: 42, half: 2, delay: 1200 },
  { x: 146, down: 36, half: 3, delay: 300 },
  { x: 244, down: 58, half: 3.2, delay: 1500 },
  { x: 56, down: 66, half: 2.2, delay: 700 },
  { x: 116, down: 68, half: 2.4, delay: 1300 },
  { x: 166, down: 88, half: 2, delay: 200 },
  { x: 76, down: 98, half: 3, delay: 1000 },
  { x: 222, down: 104, half: 2.4, delay: 400 },
];

interface NightSkyProps {
  /** The upper edge of the box in the drawing's units: the taller the box, the further below zero. */
  top: number;
  /** Milliseconds since the scene began. */
  clock: SharedValue<number>;
}

/** Mountains, moon and stars behind the houses. They grow and spread with the room above the roofs. */
export function NightSky({ top, clock }: NightSkyProps) {
  const { c, dark } = useTheme();
  const peak = Math.min(6, top * 0.42);
  const stars = STARS.filter(
    ({ x, down }) => top + down < Math.min(12, peak - 10 + Math.abs(x - PEAK_X) * 0.4),
  );

  /** Points of a ridge, each with its share of the height from the roofs up to the peak. */
  const ridge = (...points: [x: number, share: number][]) =>
    points.map(([x, share]) => `${x} ${50 + (peak - 50) * share}`).join(' L');
  const far = ridge(
    [0, 0.2],
    [52, 0.46],
    [70, 0.4],
    [120, 0.99],
    [126, 1],
    [132, 0.98],
    [184, 0.42],
    [222, 0.64],
    [300, 0.16],
  );
  const snow = ridge(
    [103, 0.79],
    [120, 0.99],
    [126, 1],
    [132, 0.98],
    [150, 0.786],
    [138, 0.83],
    [130, 0.74],
    [121, 0.84],
    [114, 0.78],
    [110, 0.82],
  );

  return (
    <>
      <LinearGradient id="haze" x1={0} y1={0} x2={0} y2={1}>
        <Stop offset={0} stopColor={c.fg} stopOpacity={0.13} />
        <Stop offset={0.75} stopColor={c.fg} stopOpacity={0} />
      </LinearGradient>
      <Path d={`M${far} V${FOOT} H0 Z`} fill="url(#haze)" />
      <Path d={`M${snow} Z`} fill={dark ? c.fg : c.raised} fillOpacity={dark ? 0.22 : 0.95} />
      <G
        transform={`translate(196 ${top + Math.max(top < -10 ? 25 : 16, -top * 0.3)}) scale(${top < -100 ? 1.3 : 0.9})`}
      >
        <Circle r={21} fill={dark ? c.fg : c.raised} fillOpacity={dark ? 0.05 : 0.6} />
        <Path d="M-1 -12 A12 12 0 1 0 11.4 3.7 A10.2 10.2 0 0 1 -1 -12 Z" fill={c.fg} fillOpacity={0.85} />
      </G>
      {stars.map(({ x, down, half, delay }) => (
        <Star key={delay} d={star(x, top + down, half)} delay={delay} clock={clock} />
      ))}
    </>
  );
}

function Star({ d, delay, clock }: { d: string; delay: number; clock: SharedValue<number> }) {
  const { c } = useTheme();
  const twinkle: Track = [[0, 1200, 2400, 3600, 4800].map((at) => delay + at), [0.55, 1, 0.3, 1, 0.55]];
  const props = useAnimatedProps(() => ({ fillOpacity: sample(twinkle, clock.get(), 0, EASE.inOut) }));
  return <AnimatedPath d={d} fill={c.fg3} animatedProps={props} />;
}
