import { Circle, Path, Rect } from 'react-native-svg';

import { arrive, flicker } from '@/ui/scenes/motions';
import { Layer, SmallScene, Still } from '@/ui/scenes/Scene';
import { Ground } from '@/ui/scenes/shapes';
import { useTheme } from '@/ui/theme';

const bulbs = [
  { x: 44, y: 71 },
  { x: 64, y: 77 },
  { x: 84, y: 77 },
  { x: 136, y: 78 },
  { x: 156, y: 77 },
  { x: 176, y: 69 },
];

/** A string of lights that is broken in the middle. */
export function LightsScene() {
  const { c } = useTheme();
  return (
    <SmallScene testID="scene-lights">
      <Still>
        <Ground />
        <Rect x={14} y={46} width={12} height={92} rx={3} fill={c.well} />
        <Rect x={194} y={46} width={12} height={92} rx={3} fill={c.well} />
        <Path
          d="M26 50 C41.9 76.9 73.8 78.8 100 70 L105 67 M194 50 C163.6 85.1 130.1 75.4 120 70 L115 74"
          stroke={c.selectedEdgeSoft}
          strokeWidth={1.6}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill="none"
        />
      </Still>
      {bulbs.map(({ x, y }, i) => (
        <Layer key={x} spec={{ ...flicker, delay: 200 + 60 * i }}>
          <Circle cx={x} cy={y} r={4} fill={c.fg} />
        </Layer>
      ))}
      <Layer spec={{ ...arrive, delay: 300 }}>
        <Circle cx={110} cy={96} r={6} fill={c.fg2} />
      </Layer>
    </SmallScene>
  );
}
