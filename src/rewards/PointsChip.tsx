import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { PointsGlyph } from '@/ui/glyphs/points-gauge';
import { D, E, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

/** Height of the window that the number rolls through. */
const ROLL = 20;
const EARN_MS = 600;
const FLASH_HOLD_MS = 360;

interface PointsChipProps {
  balance: number;
  state?: 'default' | 'offline' | 'hollow';
  onPress: () => void;
  testID?: string;
  progress?: number;
  /** The owner shows an earning in its own way. */
  quiet?: boolean;
}

export function PointsChip({
  balance,
  state = 'default',
  onPress,
  testID,
  progress,
  quiet = false,
}: PointsChipProps) {
  const { c } = useTheme();
  const { t, num, isRTL } = useI18n();
  const rm = useRm();

  const [{ shown, previous }, setNumbers] = useState({ shown: balance, previous: balance });
  const [earnedAt, setEarnedAt] = useState(0);
  const earning = earnedAt > 0;
  if (balance !== shown) {
    setNumbers({ shown: balance, previous: shown });
    if (balance > shown && state !== 'offline' && !quiet) setEarnedAt((n) => n + 1);
  }

  const roll = useSharedValue(1);
  useEffect(() => {
    if (previous === shown) return;
    roll.set(0);
    roll.set(withTiming(1, { duration: D.exitShort, easing: E.turn }));
  }, [previous, shown, roll]);

  const flash = useSharedValue(0);
  useEffect(() => {
    if (!earnedAt) return;
    const move = { duration: D.base, easing: E.move };
    flash.set(withSequence(withTiming(1, move), withDelay(FLASH_HOLD_MS, withTiming(0, move))));
    const timer = setTimeout(() => setEarnedAt(0), EARN_MS);
    return () => clearTimeout(timer);
  }, [earnedAt, flash]);

  const { edge, fg } = c;
  const border = useAnimatedStyle(() => ({ borderColor: interpolateColor(flash.get(), [0, 1], [edge, fg]) }));
  const coming = useAnimatedStyle(() => ({
    opacity: rm ? roll.get() : 1,
    transform: [{ translateY: rm ? 0 : ROLL * (1 - roll.get()) }],
  }));
  const going = useAnimatedStyle(() => ({
    opacity: rm ? 1 - roll.get() : 1,
    transform: [{ translateY: rm ? 0 : -ROLL * roll.get() }],
  }));

  return (
    <PressableScale
      accessibilityLabel={t('common.points', { amount: num(shown) })}
      accessibilityHint={t('common.pointsHint')}
      onPress={onPress}
      hitSlop={3}
      testID={testID}
    >
      <Animated.View
        style={[styles.chip, isRTL ? styles.rtl : styles.ltr, { backgroundColor: c.raised }, border]}
      >
        <PointsGlyph
          size={18}
          progress={progress}
          state={state === 'offline' ? state : earning ? 'earn' : state}
        />
        <View style={styles.window}>
          <Animated.View style={coming}>
            <Amount>{num(shown)}</Amount>
          </Animated.View>
          {previous !== shown && (
            <Animated.View style={[styles.going, going]}>
              <Amount>{num(previous)}</Amount>
            </Animated.View>
          )}
        </View>
      </Animated.View>
    </PressableScale>
  );
}

/** Larger text would not fit the window. */
const Amount = ({ children }: { children: string }) => (
  <Txt size={13} weight={700} lh={ROLL} tabular maxFontSizeMultiplier={1}>
    {children}
  </Txt>
);

const styles = StyleSheet.create({
  chip: { height: 38, borderRadius: 999, borderWidth: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  ltr: { paddingStart: 8, paddingEnd: 12 },
  rtl: { paddingStart: 12, paddingEnd: 8 },
  window: { height: ROLL, overflow: 'hidden' },
  going: { position: 'absolute', top: 0, start: 0 },
});
