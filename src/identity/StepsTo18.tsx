import Animated from 'react-native-reanimated';
import { Circle, Line, Path, Rect, Text } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { Layer, Scene, Still, type LayerSpec } from '@/shell/scenes/Scene';
import { EASE, type Track } from '@/shell/scenes/track';
import { fadeIn, useRm } from '@/ui/motion';
import { FONT_FAMILY, useTheme } from '@/ui/theme';

const run = (from: number, to: number): Track => [
  [0, 1],
  [from, to],
];
const APPEAR = run(0, 1);

const step = (i: number): LayerSpec => ({
  duration: 420,
  delay: 40 * i,
  ease: EASE.turn,
  op: APPEAR,
  ty: run(8, 0),
});
const dot: LayerSpec = { duration: 420, delay: 300, ease: EASE.turn, op: APPEAR, ty: run(8, 0) };
const frame: LayerSpec = { duration: 420, delay: 400, ease: EASE.out, op: APPEAR };
const age: LayerSpec = { duration: 420, delay: 500, ease: EASE.out, op: APPEAR };
const way: LayerSpec = { duration: 700, delay: 700, ease: EASE.out, op: APPEAR };

const GROUND = 138;

/** A staircase up to a framed 18, and somebody at its foot. */
export function StepsTo18() {
  const { c } = useTheme();
  const { digits } = useI18n();
  const rm = useRm();
  return (
    <Animated.View entering={rm ? fadeIn(rm) : undefined}>
      <Scene testID="scene-under-18">
        {[0, 1, 2, 3, 4, 5].map((i) => {
          const height = 10 + 12 * i;
          return (
            <Layer key={i} spec={step(i)}>
              <Rect x={30 + 26 * i} y={GROUND - height} width={28} height={height} rx={3} fill={c.well} />
            </Layer>
          );
        })}
        <Still>
          <Line
            x1={16}
            y1={GROUND}
            x2={204}
            y2={GROUND}
            stroke={c.edge}
            strokeWidth={2}
            strokeLinecap="round"
          />
        </Still>
        <Layer spec={dot}>
          <Circle cx={44} cy={98} r={6.4} fill={c.fg} />
        </Layer>
        <Layer spec={frame}>
          <Rect x={176} y={24} width={30} height={44} rx={14} fill="none" stroke={c.fg} strokeWidth={2.6} />
        </Layer>
        <Layer spec={age}>
          <Text
            x={191}
            y={52}
            fill={c.fg}
            fontFamily={FONT_FAMILY}
            fontSize={14}
            fontWeight={900}
            textAnchor="middle"
          >
            {digits(18)}
          </Text>
        </Layer>
        <Layer spec={way}>
          <Path
            d="M58 96 A90 90 0 0 1 174 44"
            fill="none"
            stroke={c.fg3}
            strokeWidth={1.8}
            strokeDasharray={[3, 6]}
            strokeLinecap="round"
          />
        </Layer>
      </Scene>
    </Animated.View>
  );
}
