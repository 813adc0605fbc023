import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';

import { DotSpring } from '@/ui/DotSpring';
import { useTheme } from '@/ui/theme';

const SIZE = 220;

/** A cake with one candle, whose flame is the app's dot. */
export function CakeArt({ litAfter }: { litAfter: number }) {
  const { c } = useTheme();
  const line = { strokeWidth: 2, fill: 'none', strokeLinecap: 'round' } as const;
  return (
    <View aria-hidden style={[styles.tile, { backgroundColor: c.well }]}>
      <Svg width={SIZE} height={SIZE}>
        <Path {...line} d="M40 170 A 90 90 0 0 1 180 170" stroke={c.fg3} />
        <Rect x={70} y={122} width={80} height={48} rx={10} stroke={c.fg} strokeWidth={2} fill={c.canvas} />
        <Path {...line} d="M70 140 q8 10 16 0 t16 0 t16 0 t16 0 t16 0" stroke={c.fg} />
        <Path {...line} d="M110 122 V106" stroke={c.fg} />
      </Svg>
      <DotSpring size={14} color={c.accent} delay={litAfter} style={styles.flame} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: SIZE, height: SIZE, borderRadius: 28 },
  flame: { position: 'absolute', left: 103, top: 88 },
});
