import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedProps,
  useAnimatedReaction,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';

import { useI18n } from '@/i18n/use-i18n';

import { E, useRm } from '../motion';
import { useTheme } from '../theme';

import { PULL_AT } from './use-pull';

const AnimatedPath = Animated.createAnimatedComponent(Path);

const SHOWN_FROM = 4;
const DASH = 60;

interface PullArcProps {
  pull: SharedValue<number>;
  held: SharedValue<boolean>;
  refreshing: boolean;
  top: number;
}

/** Is drawn along with the pull, then again and again while the refresh runs. */
export function PullArc({ pull, held, refreshing, top }: PullArcProps) {
  const { t } = useI18n();
  const { c } = useTheme();
  const rm = useRm();
  const loop = useSharedValue(0);

  // Not merely transparent: a screen reader would find "Loading" above every list at rest.
  const [shown, setShown] = useState(false);
  useAnimatedReaction(
    () => pull.get() > SHOWN_FROM,
    (now, before) => {
      if (now !== before) scheduleOnRN(setShown, now);
    },
  );

  useEffect(() => {
    if (!refreshing || rm) return;
    const draw = withTiming(1, { duration: 720, easing: E.move });
    loop.set(withRepeat(withSequence(draw, withDelay(480, withTiming(0, { duration: 0 }))), -1));
    return () => loop.set(0);
  }, [refreshing, rm, loop]);

  const front = useAnimatedProps(() => {
    const drawn = held.get() && !rm ? loop.get() : Math.min(1, pull.get() / PULL_AT);
    return { strokeDashoffset: DASH * (1 - drawn) };
  });

  if (!shown) return null;
  const stroke = {
    d: 'M10 40 A24 24 0 0 1 50 22',
    stroke: c.fg,
    strokeWidth: 5,
    strokeLinecap: 'round',
    fill: 'none',
  } as const;
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('common.loading')}
      aria-busy={refreshing}
      style={[styles.place, { top }]}
    >
      <Svg width={40} height={40} viewBox="0 0 64 64">
        <Path {...stroke} strokeOpacity={0.25} />
        <AnimatedPath {...stroke} strokeDasharray={[DASH, DASH]} animatedProps={front} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', start: 0, end: 0, alignItems: 'center', pointerEvents: 'none' },
});
