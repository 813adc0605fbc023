import { Circle, Path, Rect } from 'react-native-svg';

import { DrawPath, Layer, Scene, Still, type LayerSpec } from '@/ui/scenes/Scene';
import { Ground, SceneMark, star } from '@/ui/scenes/shapes';
import { EASE } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

const time = { duration: 3200, delay: 250 };

const bricks = Array.from({ length: 9 }, (_, row) => {
  const columns = row % 2 ? [161, 183, 205] : [150, 172, 194, 216];
  return columns.map((x) => ({ x, y: 30 + 12 * row }));
}).flat();

const SHAKE = [0, 0.31, 0.33, 0.35, 0.37, 0.39, 1];
const shake = {
  ...time,
  tx: [SHAKE, [0, 0, 3, -2, 1, 0, 0]],
  ty: [SHAKE, [0, 0, -1, 1, 0, 0, 0]],
} satisfies LayerSpec;

const crack = {
  ...time,
  ease: EASE.out,
  op: [
    [0, 0.32, 0.33, 1],
    [0, 0, 1, 1],
  ],
} satisfies LayerSpec;

// Squeezed about the frame's corner, so that the mark's edge stays at the wall.
const run = {
  ...time,
  ease: EASE.turn,
  tx: [
    [0, 0.08, 0.3, 0.34, 0.44, 0.52, 0.58, 1],
    [0, 0, 52, 56, 30, 36, 32, 32],
  ],
  sx: [
    [0, 0.3, 0.34, 0.44, 1],
    [1, 1, 0.82, 1, 1],
  ],
} satisfies LayerSpec;

const SQUASH = [0, 0.29, 0.33, 0.4, 0.48, 1];
const squash = {
  ...time,
  ease: EASE.turn,
  origin: [108.84, 87.45],
  sx: [SQUASH, [1, 1, 0.8, 1.08, 1, 1]],
  sy: [SQUASH, [1, 1, 1.12, 0.94, 1, 1]],
} satisfies LayerSpec;

const dizzy = {
  ...time,
  origin: [82, 50],
  rot: [
    [0, 0.4, 0.9, 1],
    [0, 0, 540, 600],
  ],
  op: [
    [0, 0.4, 0.46, 0.9, 1],
    [0, 0, 1, 1, 0],
  ],
} satisfies LayerSpec;

const drip = {
  ...time,
  ease: EASE.in,
  ty: [
    [0, 0.48, 0.8, 1],
    [-4, -4, 6, 6],
  ],
  op: [
    [0, 0.48, 0.54, 0.8, 1],
    [0, 0, 1, 0, 0],
  ],
} satisfies LayerSpec;

const dust = [
  { x: 146, y: 66, r: 4 },
  { x: 144, y: 86, r: 3.4 },
  { x: 148, y: 104, r: 2.8 },
];

const puff = {
  ...time,
  ease: EASE.out,
  s: [
    [0, 0.32, 0.5, 1],
    [0.3, 0.3, 1.5, 1.5],
  ],
  op: [
    [0, 0.32, 0.36, 0.5, 1],
    [0, 0, 0.8, 0, 0],
  ],
} satisfies LayerSpec;

/** The brand mark runs into a brick wall. */
export function ErrorScene() {
  const { c } = useTheme();
  return (
    <Scene testID="scene-error">
      <Still>
        <Ground />
      </Still>
      <Layer
        spec={shake}
        layers={
          <DrawPath
            spec={crack}
            d="M152 70 L160 78 L156 86 L164 94"
            length={40}
            dash={[
              [0, 0.32, 0.42, 1],
              [40, 40, 0, 0],
            ]}
            stroke={c.fg}
            strokeWidth={1.8}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        }
      >
        <Rect x={148} y={28} width={70} height={110} fill={c.canvas} />
        {bricks.map(({ x, y }) => (
          <Rect
            key={`${x} ${y}`}
            x={x}
            y={y}
            width={20}
            height={10}
            rx={2}
            fill={c.well}
            stroke={c.selectedEdgeSoft}
            strokeWidth={1.2}
          />
        ))}
      </Layer>
      <Layer
        spec={run}
        layers={
          <>
            <Layer spec={squash}>
              <SceneMark x={58} y={58} scale={0.62} color={c.fg} />
            </Layer>
            <Layer spec={dizzy}>
              <Path
                d={`${star(82, 36, 3.6)} ${star(94, 57, 3.6)} ${star(70, 57, 3.6)}`}
                fill={c.selectedEdgeSoft}
              />
            </Layer>
            <Layer spec={drip}>
              <Path
                d="M108 56 C109.6 58.8 111 60.3 111 62 A3 3 0 0 1 105 62 C105 60.3 106.4 58.8 108 56 Z"
                fill={c.selectedEdgeSoft}
              />
            </Layer>
          </>
        }
      />
      {dust.map(({ x, y, r }) => (
        <Layer key={y} spec={{ ...puff, origin: [x, y] }}>
          <Circle cx={x} cy={y} r={r} fill={c.selectedEdgeSoft} />
        </Layer>
      ))}
    </Scene>
  );
}
