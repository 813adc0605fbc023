import { StyleSheet, View } from 'react-native';
import { Circle, Line, Path, Rect } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { DrawPath, Layer, Scene, Still, type LayerSpec } from '@/ui/scenes/Scene';
import { between, EASE } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const FACE = { x: 110, y: 72, r: 48 };
const ROUND = 2 * Math.PI * FACE.r;

const pass = { delay: 300, duration: 1400, ease: EASE.turn };
const turn = { ...pass, origin: [FACE.x, FACE.y], rot: between(-90, -36) } satisfies LayerSpec;

const breathe = {
  delay: 1600,
  duration: 2400,
  iterations: 2,
  ease: EASE.inOut,
  origin: [46, 113],
  s: [
    [0, 0.5, 1],
    [1, 1.06, 1],
  ],
} satisfies LayerSpec;

const steam = {
  duration: 2000,
  iterations: 3,
  ease: EASE.out,
  op: [
    [0, 0.22, 1],
    [0, 0.9, 0],
  ],
} satisfies LayerSpec;

/** The strokes round the face, every so many hours. */
function ticks(hours: number[]): string {
  return hours
    .map((hour) => {
      const angle = (hour * Math.PI) / 6;
      const at = (r: number) =>
        `${(FACE.x + r * Math.sin(angle)).toFixed(1)} ${(FACE.y - r * Math.cos(angle)).toFixed(1)}`;
      return `M${at(39)} L${at(43)}`;
    })
    .join(' ');
}

const QUARTERS = ticks([0, 3, 6, 9]);
const HOURS = ticks([1, 2, 4, 5, 7, 8, 10, 11]);

/** A clock, a cup of tea and somebody who waits. */
export function ClockScene() {
  const { c } = useTheme();
  const { digits } = useI18n();
  const { x, y, r } = FACE;
  const wisp = { length: 30, dash: between(30, 0), stroke: c.fg3, strokeWidth: 1.4 };
  return (
    <Scene testID="scene-clock">
      <Still>
        <Circle cx={x} cy={y} r={r} stroke={c.edge} strokeWidth={4} fill="none" />
      </Still>
      <DrawPath
        spec={pass}
        d={`M${x} ${y - r} A${r} ${r} 0 0 1 ${x} ${y + r} A${r} ${r} 0 0 1 ${x} ${y - r}`}
        length={ROUND}
        dash={between(ROUND, ROUND - 44.6)}
        stroke={c.fg3}
        strokeWidth={4}
        strokeLinecap="round"
      />
      <Still>
        <Path d={QUARTERS} stroke={c.fg3} strokeWidth={1.8} strokeLinecap="round" strokeOpacity={0.6} />
        <Path d={HOURS} stroke={c.fg3} strokeWidth={1} strokeLinecap="round" strokeOpacity={0.6} />
      </Still>
      <Layer spec={turn}>
        <Line x1={x} y1={y} x2={x} y2={y - 30} stroke={c.fg2} strokeWidth={2.2} strokeLinecap="round" />
        <Circle cx={x} cy={y} r={3} fill={c.fg2} />
      </Layer>
      <Layer spec={breathe}>
        <Circle cx={46} cy={104} r={9} fill={c.fg} />
      </Layer>
      <Still>
        <Line x1={22} y1={138} x2={198} y2={138} stroke={c.edge} strokeWidth={2} strokeLinecap="round" />
        <Rect x={166} y={122} width={11} height={15} rx={2.5} fill={c.fg} fillOpacity={0.9} />
        <Path
          d="M177 125.5 A5 4 0 0 1 177 133.5"
          stroke={c.fg}
          strokeWidth={1.8}
          strokeOpacity={0.9}
          fill="none"
        />
      </Still>
      <DrawPath
        {...wisp}
        spec={{ ...steam, delay: 400 }}
        d="M169 118 C165 111 173 105 169 98"
        strokeLinecap="round"
      />
      <DrawPath
        {...wisp}
        spec={{ ...steam, delay: 900 }}
        d="M174 118 C170 111 178 105 174 98"
        strokeLinecap="round"
      />
      <View style={styles.time}>
        <Txt size={13} lh={20} weight={700} tabular color="fg2" align="center">
          {digits('9:42')}
        </Txt>
      </View>
    </Scene>
  );
}

const styles = StyleSheet.create({ time: { position: 'absolute', top: 84, start: 0, end: 0 } });
