import { Circle, G, Path, Rect } from 'react-native-svg';

import { appear } from '@/ui/scenes/motions';
import { Layer, SmallScene, Still } from '@/ui/scenes/Scene';
import { Ground } from '@/ui/scenes/shapes';
import { useTheme } from '@/ui/theme';

const TABLES = [50, 110, 170];
const CHAIRS = ['M88 120 A8 10 0 0 1 96 104', 'M132 120 A8 10 0 0 0 124 104'];

/** A café whose lamps come on over three empty tables. */
export function CafeScene() {
  const { c } = useTheme();
  return (
    <SmallScene testID="scene-cafe">
      <Still>
        <Ground />
        {TABLES.map((x) => (
          <G key={x} stroke={c.fg3}>
            <Path d={`M${x} 20 V38`} strokeWidth={1.4} />
            <Path d={`M${x - 9} 46 A9 9 0 0 1 ${x + 9} 46 Z`} strokeWidth={1.6} fill={c.well} />
          </G>
        ))}
        <Rect x={106} y={96} width={8} height={8} rx={2} fill={c.fg} opacity={0.9} />
      </Still>
      {TABLES.map((x, n) => (
        <Layer key={x} spec={appear(500 + 200 * n, 300)}>
          <Circle cx={x} cy={49} r={3.4} fill={c.fg} />
        </Layer>
      ))}
      {TABLES.map((x, n) => (
        <Layer key={x} spec={appear(120 + 40 * n)}>
          <G stroke={c.fg} strokeLinecap="round">
            <Path d={`M${x - 18} 104 h36`} strokeWidth={3} />
            <Path d={`M${x} 104 V134 M${x - 8} 134 h16`} strokeWidth={2.4} />
          </G>
        </Layer>
      ))}
      {CHAIRS.map((d, n) => (
        <Layer key={d} spec={appear(700 + 60 * n)}>
          <Path d={d} stroke={c.fg2} strokeWidth={3} strokeLinecap="round" fill="none" />
        </Layer>
      ))}
    </SmallScene>
  );
}
