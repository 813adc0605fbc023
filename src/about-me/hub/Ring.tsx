import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedProps } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { labelled } from '@/ui/labelled';
import { D, E, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

const CIRCLE = { cx: 20, cy: 20, r: 17, fill: 'none', strokeWidth: 3.5 };
const LENGTH = 2 * Math.PI * CIRCLE.r;

/** How many of the facts are answered. */
export function Ring({ done, total }: { done: number; total: number }) {
  const { c } = useTheme();
  const { t, digits } = useI18n();
  const rm = useRm();
  const share = useTiming(done / total, { duration: rm ? 0 : D.base, easing: E.turn });
  // Round caps would leave a dot of an arc without a length.
  const arc = useAnimatedProps(() => ({
    strokeDashoffset: LENGTH * (1 - share.get()),
    strokeOpacity: share.get() > 0 ? 1 : 0,
  }));
  return (
    <View
      {...labelled('progressbar', t('about.hub.ring', { done, total }))}
      aria-valuemin={0}
      aria-valuemax={total}
      aria-valuenow={done}
      testID="about-ring"
      style={styles.ring}
    >
      <View style={styles.fromTop}>
        <Svg width={40} height={40}>
          <Circle {...CIRCLE} stroke={c.edge} />
          <AnimatedCircle
            {...CIRCLE}
            stroke={c.fg}
            strokeLinecap="round"
            strokeDasharray={[LENGTH, LENGTH]}
            animatedProps={arc}
          />
        </Svg>
      </View>
      <Txt v="pill" weight={700} tabular align="center" maxFontSizeMultiplier={1}>
        {`${digits(done)}/${digits(total)}`}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: 40, height: 40, marginStart: 'auto', justifyContent: 'center' },
  fromTop: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
