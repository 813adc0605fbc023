import Svg, { Path, Rect } from 'react-native-svg';

import { useTheme } from '@/ui/theme';

import type { Box } from '../map-model';

/** Start, top, width and height as parts of the map. */
const BLOCKS = [
  [0.05, 0.04, 0.3, 0.16],
  [0.4, 0.02, 0.22, 0.2],
  [0.7, 0.06, 0.25, 0.16],
  [0.07, 0.3, 0.2, 0.24],
  [0.33, 0.33, 0.34, 0.14],
  [0.75, 0.29, 0.2, 0.28],
  [0.05, 0.66, 0.37, 0.14],
  [0.47, 0.6, 0.26, 0.24],
  [0.75, 0.68, 0.2, 0.2],
  [0.1, 0.88, 0.27, 0.12],
];

/** A city of blocks and two roads; no real one. */
export function PlaceholderMap({ width: w, height: h }: Box) {
  const { c, dark } = useTheme();
  const road = { fill: 'none', stroke: dark ? c.edge : c.raised };
  return (
    <Svg width={w} height={h} aria-hidden>
      <Rect width={w} height={h} fill={dark ? c.canvas : c.fill} />
      {BLOCKS.map(([x, y, width, height]) => (
        <Rect
          key={`${x} ${y}`}
          x={x * w}
          y={y * h}
          width={width * w}
          height={height * h}
          rx={4}
          fill={dark ? c.raised : c.selected}
        />
      ))}
      <Path
        {...road}
        strokeWidth={10}
        d={`M0 ${0.6 * h} C${0.3 * w} ${0.57 * h} ${0.6 * w} ${0.63 * h} ${w} ${0.59 * h}`}
      />
      <Path
        {...road}
        strokeWidth={8}
        d={`M${0.5 * w} 0 C${0.49 * w} ${0.4 * h} ${0.52 * w} ${0.7 * h} ${0.53 * w} ${h}`}
      />
    </Svg>
  );
}
