import { Circle, Line, Path, Rect } from 'react-native-svg';

import { arrive } from '@/ui/scenes/motions';
import { Layer, Scene, Still, type LayerSpec } from '@/ui/scenes/Scene';
import { Ground } from '@/ui/scenes/shapes';
import { APPEAR, between, EASE } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

// Written as the door opens and played backwards.
const shut = {
  duration: 700,
  delay: 200,
  ease: EASE.turn,
  reverse: true,
  origin: [176, 86],
  sx: between(1, 0.18),
} satisfies LayerSpec;

const slide = {
  duration: 520,
  delay: 900,
  ease: EASE.turn,
  tx: between(-22, 0),
  op: APPEAR,
} satisfies LayerSpec;

/** A door that swings shut, with the key left outside. */
export function SessionScene() {
  const { c } = useTheme();
  return (
    <Scene testID="scene-session">
      <Still>
        <Ground />
        <Rect x={120} y={30} width={60} height={108} rx={30} fill={c.well} stroke={c.fg} strokeWidth={2.6} />
      </Still>
      <Layer spec={shut}>
        <Rect x={124} y={34} width={52} height={104} rx={26} fill={c.canvas} fillOpacity={0.7} />
      </Layer>
      <Still>
        <Circle cx={150} cy={88} r={5} fill={c.fg} />
        <Line x1={150} y1={92} x2={150} y2={102} stroke={c.fg} strokeWidth={3} strokeLinecap="round" />
      </Still>
      <Layer spec={slide}>
        <Circle cx={80} cy={96} r={9} stroke={c.fg} strokeWidth={3} fill="none" />
        <Path
          d="M89 96 H136 M122 96 V104 M130 96 V102"
          stroke={c.fg}
          strokeWidth={3}
          strokeLinecap="round"
          fill="none"
        />
      </Layer>
      <Layer spec={arrive}>
        <Circle cx={48} cy={84} r={6} fill={c.fg2} />
      </Layer>
    </Scene>
  );
}
