import { Circle, Path } from 'react-native-svg';

import { appear, twinkle } from '@/ui/scenes/motions';
import { Layer, SmallScene, Still, type LayerSpec } from '@/ui/scenes/Scene';
import { Ground } from '@/ui/scenes/shapes';
import { EASE } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

const STARS = [
  { x: 34, y: 30 },
  { x: 70, y: 18 },
  { x: 186, y: 40 },
  { x: 160, y: 16 },
];

const SNORES = [
  { x: 146, y: 70, size: 11 },
  { x: 156, y: 58, size: 13 },
  { x: 166, y: 46, size: 15 },
];

const swing = {
  duration: 1_600,
  delay: 400,
  ease: EASE.turn,
  origin: [110, 30],
  rot: [
    [0, 0.25, 0.55, 0.8, 1],
    [0, 9, -6, 3, 0],
  ],
} satisfies LayerSpec;

/** Drawn, since a letter would change sides with the direction of the text. */
function letterZ({ x, y, size }: (typeof SNORES)[number]): string {
  const side = size / 2;
  return `M${x} ${y - side} h${side} l${-side} ${side} h${side}`;
}

const PEN = { strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** A bell that swings once and falls asleep. */
export function SleepyBellScene() {
  const { c } = useTheme();
  return (
    <SmallScene testID="scene-sleepy-bell">
      {STARS.map(({ x, y }, i) => (
        <Layer key={x} spec={{ ...twinkle, delay: 250 * i }}>
          <Circle cx={x} cy={y} r={1.6} fill={c.selectedEdgeSoft} />
        </Layer>
      ))}
      <Still>
        <Path
          d="M188 12 A10 10 0 1 0 198 22 A7.5 7.5 0 0 1 188 12 Z"
          fill={c.selectedEdgeSoft}
          opacity={0.8}
        />
        <Ground />
      </Still>
      <Layer spec={swing}>
        <Circle cx={110} cy={112} r={6} fill={c.fg} />
        <Path
          d="M110 22 V40 M86 64 A24 24 0 0 1 134 64 V90 L142 104 H78 L86 90 Z"
          fill={c.raised}
          stroke={c.fg}
          strokeWidth={2.4}
          {...PEN}
        />
      </Layer>
      {SNORES.map((snore, i) => (
        <Layer key={snore.x} spec={appear(1_800 + 200 * i)}>
          <Path d={letterZ(snore)} fill="none" stroke={c.fg2} strokeWidth={1.8} {...PEN} />
        </Layer>
      ))}
    </SmallScene>
  );
}
