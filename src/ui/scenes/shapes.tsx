import { Circle, G, Line, Path } from 'react-native-svg';

import { MARK_ARC } from '../brand';
import { useTheme } from '../theme';

/** A star with four points, `half` from its centre to a tip. */
export function star(x: number, y: number, half: number): string {
  const inner = 0.3 * half;
  const points = [
    [0, -half],
    [inner, -inner],
    [half, 0],
    [inner, inner],
    [0, half],
    [-inner, inner],
    [-half, 0],
    [-inner, -inner],
  ];
  return `M${points.map(([dx, dy]) => `${x + dx} ${y + dy}`).join(' L')} Z`;
}

/** The line on which a scene stands. */
export function Ground() {
  const { c } = useTheme();
  return <Line x1={16} y1={138} x2={204} y2={138} stroke={c.edge} strokeWidth={2} strokeLinecap="round" />;
}

interface SceneMarkProps {
  x: number;
  y: number;
  scale: number;
  color: string;
}

/** The brand mark as part of a drawing, its arc a stroke like everything around it. */
export function SceneMark({ x, y, scale, color }: SceneMarkProps) {
  return (
    <G transform={`translate(${x} ${y}) scale(${scale})`}>
      <Path d={MARK_ARC} stroke={color} strokeWidth={17} strokeLinecap="round" fill="none" />
      <Circle cx={30} cy={30} r={17} fill={color} />
    </G>
  );
}
