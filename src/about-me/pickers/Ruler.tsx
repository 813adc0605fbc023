import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Line, LinearGradient, Rect, Stop, Text } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { FONT_FAMILY, useTheme } from '@/ui/theme';

import type { Range } from '../measures';

/** Points between two whole values. */
export const UNIT_WIDTH = 6;

const WIDTH = 318;
const HEIGHT = 52;
const MIDDLE = WIDTH / 2;
const BASELINE = 30;
const REACH = 26;

/** The scale around `value`, which stands in its middle; larger values lie towards the end side. */
export function Ruler({ value, range, dragging }: { value: number; range: Range; dragging: boolean }) {
  const { c } = useTheme();
  const { isRTL, digits } = useI18n();
  const ticks = Array.from({ length: 2 * REACH + 1 }, (_, i) => value - REACH + i)
    .filter((n) => n >= range.min && n <= range.max)
    .map((n) => ({ n, x: MIDDLE + (isRTL ? -1 : 1) * (n - value) * UNIT_WIDTH }));
  return (
    <View style={styles.strip}>
      <Svg
        width="100%"
        height={HEIGHT}
        viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
        preserveAspectRatio="xMidYMid slice"
      >
        <LinearGradient id="ruler-ends" x1={0} y1={0} x2={1} y2={0}>
          <Stop offset={0} stopColor={c.raised} />
          <Stop offset={0.18} stopColor={c.raised} stopOpacity={0} />
          <Stop offset={0.82} stopColor={c.raised} stopOpacity={0} />
          <Stop offset={1} stopColor={c.raised} />
        </LinearGradient>
        {ticks.map(({ n, x }) => (
          <Line
            key={x}
            x1={x}
            x2={x}
            y1={n % 10 === 0 ? 8 : n % 5 === 0 ? 14 : 18}
            y2={BASELINE}
            stroke={c.fg3}
            strokeWidth={n % 10 === 0 ? 1.6 : 1}
            strokeLinecap="round"
            strokeOpacity={Math.max(0.13, 1 - Math.abs(x - MIDDLE) / MIDDLE)}
          />
        ))}
        {ticks
          .filter(({ n }) => n % 10 === 0)
          .map(({ n, x }) => (
            <Text
              key={n}
              x={x}
              y={50}
              textAnchor="middle"
              fontFamily={FONT_FAMILY}
              fontSize={12}
              fill={c.fg3}
            >
              {digits(n)}
            </Text>
          ))}
        <Line x1={0} x2={WIDTH} y1={BASELINE} y2={BASELINE} stroke={c.edge} />
        <Rect width={WIDTH} height={HEIGHT} fill="url(#ruler-ends)" />
        {dragging && <Circle cx={MIDDLE} cy={BASELINE} r={17} fill={c.fg} fillOpacity={0.12} />}
        <Circle cx={MIDDLE} cy={BASELINE} r={9} fill={c.fg} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  // A narrow phone cuts off both ends.
  strip: { alignSelf: 'center', width: '100%', maxWidth: WIDTH, pointerEvents: 'none' },
});
