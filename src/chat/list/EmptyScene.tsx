import { StyleSheet, View } from 'react-native';
import { Circle, Path } from 'react-native-svg';

import { arrive } from '@/ui/scenes/motions';
import { DrawPath, Layer, SmallScene, Still, type LayerSpec } from '@/ui/scenes/Scene';
import { between, EASE, type Track } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';

const STEAM = ['M90 78 q-4 -10 0 -18 q4 -8 12 -12', 'M130 78 q4 -10 0 -18 q-4 -8 -12 -12'];
const BUBBLE = 'M150 26 H196 a8 8 0 0 1 8 8 V50 a8 8 0 0 1 -8 8 H166 L156 66 L158 58 a8 8 0 0 1 -8 -8 Z';

const STEAM_DASH: Track = between(30, 0);
const STEAM_FADE: Track = [
  [0, 0.35, 1],
  [0, 0.9, 0],
];

/** Unseen until its turn, then three blinks. */
const blink: LayerSpec = {
  duration: 2_700,
  ease: EASE.inOut,
  op: [
    [0, 0, 1 / 6, 2 / 6, 3 / 6, 4 / 6, 5 / 6, 1],
    [0, 0.25, 1, 0.25, 1, 0.25, 1, 0.25],
  ],
};

/** Two cups, and somebody about to speak. */
export function EmptyScene() {
  const { c, dark } = useTheme();
  const soft = dark ? c.selectedEdgeSoft : c.fg3;
  const line = { stroke: c.fg, fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <View style={[styles.tile, { backgroundColor: c.well }]}>
      <SmallScene testID="j5-empty-scene">
        <Still>
          <Path {...line} d="M56 126 A54 8 0 0 0 164 126" strokeWidth={2.6} />
        </Still>
        {[78, 118].map((x, i) => (
          <Layer key={x} spec={{ ...arrive, delay: 80 * i }}>
            <Path {...line} d={`M${x} 84 l3 36 h18 l3 -36 Z`} fill={c.well} strokeWidth={2.4} />
            <Path d={`M${x + 2} 98 h20`} stroke={soft} strokeWidth={1.4} />
          </Layer>
        ))}
        {STEAM.map((d, i) => (
          <DrawPath
            key={d}
            spec={{ duration: 2_200, delay: 300 + 200 * i, iterations: 2, ease: EASE.out, op: STEAM_FADE }}
            dash={STEAM_DASH}
            length={40}
            d={d}
            stroke={soft}
            strokeWidth={1.6}
            strokeLinecap="round"
          />
        ))}
        <Layer spec={{ duration: arrive.duration, delay: 900, ease: EASE.out, op: arrive.op }}>
          <Path {...line} d={BUBBLE} strokeWidth={2} />
        </Layer>
        {[166, 177, 188].map((cx, i) => (
          <Layer key={cx} spec={{ ...blink, delay: 1_200 + 150 * i }}>
            <Circle cx={cx} cy={42} r={2.6} fill={c.fg} />
          </Layer>
        ))}
      </SmallScene>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: 160,
    height: 160,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    overflow: 'hidden',
  },
});
