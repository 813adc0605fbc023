import Svg, { Circle, Path } from 'react-native-svg';

/** Somewhere around here. */
export function AreaGlyph({ color }: { color: string }) {
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24" aria-hidden>
      <Path
        d="M4.5 13 A7.5 7.5 0 0 1 19.5 13 M8 14 A4 4 0 0 1 16 14"
        fill="none"
        stroke={color}
        strokeWidth={1.7}
        strokeLinecap="round"
      />
      <Circle cx={12} cy={17.5} r={1.8} fill={color} />
    </Svg>
  );
}
