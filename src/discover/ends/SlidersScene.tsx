import { Circle, Path } from 'react-native-svg';

import { D } from '@/ui/motion';
import { appear } from '@/ui/scenes/motions';
import { Layer, SmallScene, Still } from '@/ui/scenes/Scene';
import { between, EASE } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

const KNOBS = [
  { x: 100, y: 40, by: -40, delay: 600 },
  { x: 120, y: 40, by: 40, delay: 600 },
  { x: 104, y: 66, by: -52, delay: 720 },
  { x: 116, y: 66, by: 52, delay: 720 },
];

const PEOPLE = [
  [44, 86],
  [70, 82],
  [150, 84],
  [176, 88],
  [98, 80],
  [122, 86],
] as const;

/** Two ranges open up, and people appear. */
export function SlidersScene() {
  const { c } = useTheme();
  return (
    <SmallScene testID="scene-sliders">
      <Still>
        <Path
          d="M30 40 H190 M30 66 H190 M30 110 H190"
          stroke={c.edge}
          strokeWidth={4}
          strokeLinecap="round"
        />
        <Circle cx={110} cy={110} r={7} fill={c.canvas} stroke={c.fg3} strokeWidth={2.4} />
      </Still>
      {KNOBS.map(({ x, y, by, delay }) => (
        <Layer key={x} spec={{ delay, duration: D.story, ease: EASE.turn, tx: between(0, by) }}>
          <Circle cx={x} cy={y} r={7} fill={c.canvas} stroke={c.fg} strokeWidth={2.6} />
        </Layer>
      ))}
      {PEOPLE.map((origin, n) => (
        <Layer
          key={n}
          spec={{ origin, delay: 1200 + 40 * n, duration: D.glance, ease: EASE.spring, s: between(0, 1) }}
        >
          <Circle cx={origin[0]} cy={origin[1]} r={4} fill={c.fg2} />
        </Layer>
      ))}
      <Layer spec={appear(1400)}>
        <Path d="M92 132 A18 18 0 0 1 128 132" stroke={c.fg3} strokeWidth={1.8} fill="none" />
      </Layer>
    </SmallScene>
  );
}
