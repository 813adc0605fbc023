import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { ArcDraw, arcLength } from '@/ui/glyphs/ArcDraw';
import { D, rise, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

const SIZE = { width: 152, height: 104 };
const UNIT = SIZE.width / 220;

const ARCS = [
  { from: '64 70', to: '112 58', radius: 50, degrees: 59.4, width: 1.8, opacity: 1, delay: 600 },
  { from: '64 78', to: '142 70', radius: 70, degrees: 68.1, width: 1.4, opacity: 0.7, delay: 720 },
  { from: '64 86', to: '172 80', radius: 90, degrees: 73.9, width: 1.2, opacity: 0.5, delay: 840 },
];

/** A dot glances at three cards that aren't there yet. */
export function GlancesEmptyScene() {
  const { c } = useTheme();
  return (
    <View aria-hidden style={SIZE}>
      <Layer>
        <Path d="M16 116 H204" stroke={c.edge} strokeWidth={2} strokeLinecap="round" />
      </Layer>
      {[0, 1, 2].map((i) => (
        <Layer key={i} risesAt={200 + 80 * i}>
          <Rect
            x={112 + 30 * i}
            y={40 + 8 * i}
            width={40}
            height={52}
            rx={8}
            fill={c.canvas}
            stroke={c.edge}
            strokeWidth={2}
            strokeDasharray="4 5"
          />
        </Layer>
      ))}
      <Layer risesAt={0}>
        <Circle cx={50} cy={70} r={8} fill={c.fg} />
      </Layer>
      <Layer>
        {ARCS.map(({ from, to, radius, degrees, width, opacity, delay }) => (
          <ArcDraw
            key={delay}
            d={`M${from} A${radius} ${radius} 0 0 1 ${to}`}
            length={arcLength(radius, degrees) + 1}
            duration={D.story}
            delay={delay}
            stroke={c.fg3}
            strokeWidth={width}
            strokeOpacity={opacity}
          />
        ))}
      </Layer>
    </View>
  );
}

function Layer({ risesAt, children }: { risesAt?: number; children: ReactNode }) {
  const rm = useRm();
  const entering =
    risesAt === undefined ? undefined : rise(rm, { dy: 8 * UNIT, duration: D.slow, delay: risesAt });
  return (
    <Animated.View entering={entering} style={StyleSheet.absoluteFill}>
      <Svg {...SIZE} viewBox="0 0 220 150">
        {children}
      </Svg>
    </Animated.View>
  );
}
