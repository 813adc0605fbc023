import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';

import { ArcDraw, arcLength } from '../glyphs/ArcDraw';
import { D } from '../motion';
import { useTheme } from '../theme';

import { useFadeRise } from './use-fade-rise';

const grid = { width: 120, height: 82, viewBox: '0 0 160 110' } as const;
const ARCS = ['M24 86 A 44 44 0 0 1 66 44', 'M136 86 A 44 44 0 0 0 94 44'];

/** Two people and the way towards each other. */
export function FallbackScene() {
  const { c } = useTheme();
  const dots = useFadeRise({ delay: 180, rise: 0 });
  return (
    <View>
      <Svg {...grid}>
        {ARCS.map((d) => (
          <ArcDraw
            key={d}
            d={d}
            length={arcLength(44, 90)}
            duration={D.slow}
            delay={160}
            stroke={c.selectedEdgeSoft}
            strokeWidth={2.4}
          />
        ))}
      </Svg>
      <Animated.View style={[StyleSheet.absoluteFill, dots]}>
        <Svg {...grid}>
          <Circle cx={24} cy={86} r={9} fill={c.fg} />
          <Circle cx={136} cy={86} r={9} fill={c.fg} />
        </Svg>
      </Animated.View>
    </View>
  );
}
