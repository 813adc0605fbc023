import { Circle, Path } from 'react-native-svg';

import { arrive, flicker, twinkle } from '@/ui/scenes/motions';
import { Layer, Scene, Still } from '@/ui/scenes/Scene';
import { Ground } from '@/ui/scenes/shapes';
import { useTheme } from '@/ui/theme';

const stars = [
  { x: 30, y: 24, delay: 0 },
  { x: 70, y: 14, delay: 250 },
  { x: 200, y: 30, delay: 500 },
];

/** A street lamp under repair. */
export function MaintenanceScene() {
  const { c } = useTheme();
  return (
    <Scene testID="scene-maintenance">
      <Still>
        <Ground />
      </Still>
      {stars.map(({ x, y, delay }) => (
        <Layer key={x} spec={{ ...twinkle, delay }}>
          <Circle cx={x} cy={y} r={1.6} fill={c.selectedEdgeSoft} />
        </Layer>
      ))}
      <Still>
        <Path
          d="M150 138 V30 A12 12 0 0 0 138 18 H118"
          stroke={c.fg}
          strokeWidth={3}
          strokeLinecap="round"
          fill="none"
        />
        <Path
          d="M106 26 A12 12 0 0 1 130 26 Z"
          stroke={c.fg}
          strokeWidth={2}
          strokeLinejoin="round"
          fill={c.well}
        />
      </Still>
      <Layer spec={{ ...flicker, duration: 1400, delay: 600, iterations: 2 }}>
        <Circle cx={118} cy={30} r={5} fill={c.fg} />
      </Layer>
      <Still>
        <Path
          d="M78 138 L98 44 M104 138 L122 48"
          stroke={c.selectedEdgeSoft}
          strokeWidth={2.2}
          strokeLinecap="round"
        />
        <Path
          d="M81.6 121 H107.4 M86.3 99 H111.8 M91 77 H116.2 M95.7 55 H120.6"
          stroke={c.selectedEdgeSoft}
          strokeWidth={2}
        />
      </Still>
      <Layer spec={{ ...arrive, delay: 200 }}>
        <Circle cx={106} cy={40} r={5.6} fill={c.fg} />
      </Layer>
    </Scene>
  );
}
