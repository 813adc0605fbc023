import { Circle, Path, Rect } from 'react-native-svg';

import { appear, arrive } from '@/ui/scenes/motions';
import { DrawPath, Layer, Scene, Still, type LayerSpec } from '@/ui/scenes/Scene';
import { Ground } from '@/ui/scenes/shapes';
import { APPEAR, between, EASE } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

const shackle = { delay: 400, duration: 700, ease: EASE.turn };
const keyhole = {
  delay: 800,
  duration: 360,
  ease: EASE.spring,
  origin: [148, 76],
  s: APPEAR,
  op: APPEAR,
} satisfies LayerSpec;

const SHACKLE = 16 + 7 * Math.PI;

/** Somebody stands before a phone that locks itself. */
export function BannedScene() {
  const { c, dark } = useTheme();
  const line = { strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <Scene testID="scene-banned">
      <Still>
        <Ground />
        <Rect x={120} y={22} width={56} height={104} rx={12} stroke={c.fg} strokeWidth={3} fill="none" />
        <Rect x={138} y={30} width={20} height={4} rx={2} fill={c.fg3} />
      </Still>
      <Layer spec={appear(200)}>
        <Path
          d="M134 86 V78 A14 14 0 0 1 162 78 V86 A4 4 0 0 1 158 90 H138 A4 4 0 0 1 134 86 Z"
          fill={dark ? c.overlay : c.well}
          stroke={c.fg3}
          strokeWidth={2.4}
          strokeLinejoin="round"
        />
      </Layer>
      <DrawPath
        {...line}
        spec={shackle}
        d="M141 64 V56 A7 7 0 0 1 155 56 V64"
        length={SHACKLE}
        dash={between(SHACKLE, 0)}
        stroke={c.fg}
        strokeWidth={2.6}
      />
      <Layer spec={keyhole}>
        <Circle cx={148} cy={76} r={3.2} fill={c.fg} />
      </Layer>
      <Layer spec={{ ...arrive, delay: 100 }}>
        <Circle cx={66} cy={86} r={8} fill={c.fg} />
      </Layer>
      <Layer spec={appear(900, 700)}>
        <Path
          {...line}
          d="M82 90 A40 40 0 0 1 116 80"
          stroke={c.fg3}
          strokeWidth={1.8}
          strokeDasharray={[3, 6]}
          fill="none"
        />
      </Layer>
    </Scene>
  );
}
