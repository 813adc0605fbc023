import { Circle, Path, Rect, Text } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { Layer, Scene, Still, type LayerSpec } from '@/ui/scenes/Scene';
import { SceneMark, star } from '@/ui/scenes/shapes';
import { EASE } from '@/ui/scenes/track';
import { fontWeight, FONT_FAMILY, useTheme } from '@/ui/theme';

const time = { duration: 3000, delay: 200 };

const circle = {
  ...time,
  ease: EASE.move,
  origin: [110, 70],
  rot: [
    [0, 0.7, 1],
    [-120, 240, 240],
  ],
  op: [
    [0, 0.15, 0.7, 1],
    [0, 1, 1, 0],
  ],
} satisfies LayerSpec;

const download = {
  ...time,
  ease: EASE.out,
  ty: [
    [0, 0.1, 0.42, 0.5, 1],
    [-34, -34, 0, 6, 6],
  ],
  op: [
    [0, 0.1, 0.25, 0.42, 0.5, 1],
    [0, 0, 1, 1, 0, 0],
  ],
} satisfies LayerSpec;

const oldTile = {
  ...time,
  op: [
    [0, 0.78, 0.86, 1],
    [1, 1, 0, 0],
  ],
} satisfies LayerSpec;

const pulse = {
  ...time,
  ease: EASE.out,
  origin: [110, 72],
  s: [
    [0, 0.84, 1],
    [0.6, 0.6, 1.9],
  ],
  op: [
    [0, 0.84, 0.88, 1],
    [0, 0, 0.8, 0],
  ],
} satisfies LayerSpec;

const newTile = {
  ...time,
  ease: EASE.spring,
  origin: [110, 72],
  s: [
    [0, 0.8, 0.9, 1],
    [0.6, 0.6, 1.12, 1],
  ],
  op: [
    [0, 0.8, 0.9, 1],
    [0, 0, 1, 1],
  ],
} satisfies LayerSpec;

const fill = {
  ...time,
  ease: EASE.move,
  origin: [128, 96],
  sx: [
    [0, 0.4, 0.78, 1],
    [0, 0, 1, 1],
  ],
} satisfies LayerSpec;

const sparkles = [
  { x: 64, y: 30, half: 5 },
  { x: 156, y: 40, half: 4 },
  { x: 150, y: 106, half: 3.4 },
  { x: 68, y: 100, half: 3 },
];

const SPARK = [0, 0.86, 0.93, 1];
const spark = {
  ...time,
  ease: EASE.spring,
  s: [SPARK, [0, 0, 1.2, 1]],
  rot: [SPARK, [0, 0, 45, 45]],
  op: [SPARK, [0, 0, 1, 1]],
} satisfies LayerSpec;

const badge = {
  ...time,
  ease: EASE.spring,
  ty: [
    [0, 0.9, 1],
    [8, 8, 0],
  ],
  op: [
    [0, 0.9, 1],
    [0, 0, 1],
  ],
} satisfies LayerSpec;

function AppTile({ opacity = 1 }: { opacity?: number }) {
  const { c } = useTheme();
  return (
    <>
      <Rect x={96} y={58} width={28} height={28} rx={7.28} fill={c.fg} fillOpacity={opacity} />
      <SceneMark x={100.48} y={62.48} scale={0.1904} color={c.canvas} />
    </>
  );
}

/** A phone takes in a new version of the app. */
export function UpdateScene() {
  const { c, dark } = useTheme();
  const { lang } = useI18n();
  const stroke = { strokeWidth: 3, strokeLinecap: 'round', strokeLinejoin: 'round', fill: 'none' } as const;
  return (
    <Scene testID="scene-update">
      <Layer spec={circle}>
        <Path
          {...stroke}
          d="M56.31 39 A62 62 0 0 1 157.49 30.15 M147.53 29.32 L157.49 30.15 L157.01 20.16 M163.69 101 A62 62 0 0 1 62.51 109.85 M72.47 110.68 L62.51 109.85 L62.99 119.84"
          stroke={c.fg2}
        />
      </Layer>
      <Still>
        <Rect
          x={80}
          y={16}
          width={60}
          height={108}
          rx={14}
          fill={c.overlay}
          stroke={c.fg}
          strokeWidth={2.6}
        />
        <Rect x={86} y={26} width={48} height={88} rx={8} fill={dark ? c.raised : c.fill} />
        <Rect x={102} y={20} width={16} height={3} rx={1.5} fill={c.selectedEdgeSoft} />
      </Still>
      <Layer spec={download}>
        <Path {...stroke} d="M110 36 V56 M102 48 L110 56 L118 48" stroke={c.fg} />
      </Layer>
      <Layer spec={oldTile}>
        <AppTile opacity={0.35} />
      </Layer>
      <Layer spec={pulse}>
        <Circle cx={110} cy={72} r={18} stroke={c.fg} strokeWidth={2} fill="none" />
      </Layer>
      <Layer spec={newTile}>
        <AppTile />
      </Layer>
      <Still>
        <Rect x={92} y={94} width={36} height={4} rx={2} fill={c.edge} />
      </Still>
      <Layer spec={fill}>
        <Rect x={92} y={94} width={36} height={4} rx={2} fill={c.fg} />
      </Layer>
      {sparkles.map(({ x, y, half }) => (
        <Layer key={x} spec={{ ...spark, origin: [x, y] }}>
          <Path d={star(x, y, half)} fill={c.fg} />
        </Layer>
      ))}
      <Layer spec={badge}>
        <Rect x={124} y={10} width={44} height={20} rx={10} fill={c.fg} />
        <Text
          x={146}
          y={24}
          textAnchor="middle"
          fontFamily={FONT_FAMILY}
          fontSize={12}
          fontWeight={fontWeight(800)}
          fill={c.canvas}
        >
          {lang === 'fa' ? '۲٫۴' : '2.4'}
        </Text>
      </Layer>
    </Scene>
  );
}
