import Animated from 'react-native-reanimated';
import { Circle, Path, Rect, Text } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { fadeIn, useRm } from '@/ui/motion';
import { appear, arrive } from '@/ui/scenes/motions';
import { Layer, Scene, Still } from '@/ui/scenes/Scene';
import { Ground } from '@/ui/scenes/shapes';
import { FONT_FAMILY, useTheme } from '@/ui/theme';

/** Where `Ground` lies. */
const FLOOR = 138;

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
            <Layer key={i} spec={{ ...arrive, delay: 40 * i }}>
              <Rect x={30 + 26 * i} y={FLOOR - height} width={28} height={height} rx={3} fill={c.well} />
            </Layer>
          );
        })}
        <Still>
          <Ground />
        </Still>
        <Layer spec={{ ...arrive, delay: 300 }}>
          <Circle cx={44} cy={98} r={6.4} fill={c.fg} />
        </Layer>
        <Layer spec={appear(400)}>
          <Rect x={176} y={24} width={30} height={44} rx={14} fill="none" stroke={c.fg} strokeWidth={2.6} />
        </Layer>
        <Layer spec={appear(500)}>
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
        <Layer spec={appear(700, 700)}>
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
