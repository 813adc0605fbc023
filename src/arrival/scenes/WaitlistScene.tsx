import { StyleSheet, View } from 'react-native';
import { Circle, Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { DrawPath, Layer, Scene, Still, type LayerSpec } from '@/ui/scenes/Scene';
import { APPEAR, between, EASE, sample } from '@/ui/scenes/track';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { pointAfter, ROUTE, ROUTE_LEN } from './route';

/** The road ends well before the other country. */
const REACHED = 0.61 * ROUTE_LEN;

const HOME = [
  { x: 44, y: 96, r: 6, delay: 120 },
  { x: 34, y: 88, r: 3, delay: 160 },
  { x: 54, y: 86, r: 3.4, delay: 200 },
  { x: 36, y: 104, r: 3, delay: 240 },
  { x: 52, y: 106, r: 2.8, delay: 280 },
  { x: 60, y: 96, r: 2.6, delay: 320 },
  { x: 28, y: 97, r: 2.4, delay: 320 },
];
const pop = { duration: 320, ease: EASE.spring, s: APPEAR, op: APPEAR } satisfies LayerSpec;

const journey = { delay: 500, duration: 1600 };
const TIMES = Array.from({ length: 33 }, (_, i) => i / 32);
const STOPS = TIMES.map((time) => pointAfter(REACHED * sample(APPEAR, time, 0, EASE.turn)));
const travel = {
  ...journey,
  tx: [TIMES, STOPS.map(({ x }) => x)],
  ty: [TIMES, STOPS.map(({ y }) => y)],
} satisfies LayerSpec;

const call = {
  delay: 1900,
  duration: 1400,
  iterations: 2,
  ease: EASE.out,
  origin: [186, 70],
  s: between(0.25, 1),
  // Nothing shows before the first call.
  op: [
    [0, 0, 1],
    [0, 0.7, 0],
  ],
} satisfies LayerSpec;

/** Somebody sets out for another country and doesn't get there yet. */
export function WaitlistScene() {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const route = { d: ROUTE, strokeWidth: 2.2, strokeLinecap: 'round', fill: 'none' } as const;
  return (
    <Scene testID="scene-waitlist">
      <Still>
        <Path
          d="M-24 150 L0 132 L26 114 L42 124 L84 96 L116 122 L146 106 L176 124 L198 114 L220 128 L244 150 Z"
          fill={dark ? c.overlay : c.well}
        />
        <Path
          d="M84 96 L90 100 L96 99"
          stroke={c.fg3}
          strokeWidth={1.4}
          strokeOpacity={0.7}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill="none"
        />
        <Path {...route} stroke={c.edge} strokeDasharray={[3, 6]} />
      </Still>
      <DrawPath
        {...route}
        spec={{ ...journey, ease: EASE.turn }}
        length={ROUTE_LEN}
        dash={between(ROUTE_LEN, ROUTE_LEN - REACHED)}
        stroke={c.fg3}
      />
      <Layer spec={travel}>
        <Circle cx={0} cy={0} r={4} fill={c.fg2} />
      </Layer>
      {HOME.map(({ x, y, r, delay }) => (
        <Layer key={x} spec={{ ...pop, delay, origin: [x, y] }}>
          <Circle cx={x} cy={y} r={r} fill={c.fg} />
        </Layer>
      ))}
      <Layer spec={call}>
        <Circle cx={186} cy={70} r={16.8} stroke={c.fg} strokeWidth={1.6} fill="none" />
      </Layer>
      <Still>
        <Circle cx={186} cy={70} r={7} fill={c.fg} />
        <Path
          d="M176 56 A14 14 0 0 1 196 56"
          stroke={c.fg}
          strokeWidth={2}
          strokeOpacity={0.8}
          strokeLinecap="round"
          fill="none"
        />
      </Still>
      <View style={styles.label}>
        <Txt size={11} lh={17} weight={600} color="fg2" align="center" numberOfLines={1}>
          {t('j1.waitlist.yourCity')}
        </Txt>
      </View>
    </Scene>
  );
}

const styles = StyleSheet.create({
  // Moved from the middle, so that it keeps its side in both reading directions.
  label: { position: 'absolute', top: 83, start: 0, end: 0, transform: [{ translateX: 76 }] },
});
