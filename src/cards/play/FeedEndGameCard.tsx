import { router } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';
import { E, stagger, useRm } from '@/ui/motion';
import { EmptyState } from '@/ui/states/EmptyState';
import { useTheme } from '@/ui/theme';

import { usePlayHub } from './play-api';

const HOP = { duration: 210, easing: E.turn };

export const useFeedEndGameReady = (): boolean => usePlayHub().data?.glance.ready === true;

/** At the end of the deck: someone has glanced at the member, who may guess who. */
export function FeedEndGameCard({
  onLater,
  testID = 'j8-feed-end-game',
}: {
  onLater: () => void;
  testID?: string;
}) {
  const { t } = useI18n();
  if (!useFeedEndGameReady()) return null;
  return (
    <EmptyState
      testID={testID}
      illustration={
        <View style={styles.pair}>
          <HoppingCard index={0} />
          <HoppingCard index={1} />
        </View>
      }
      message={t('j8.end.line')}
      primary={{
        label: t('j8.end.play'),
        kind: 'coral',
        size: 48,
        icon: DG.game,
        onPress: () => router.push('/games/glance'),
        testID: `${testID}-play`,
      }}
      link={{ label: t('j8.end.later'), onPress: onLater, testID: `${testID}-later` }}
    />
  );
}

function HoppingCard({ index }: { index: number }) {
  const { c } = useTheme();
  const rm = useRm();
  const y = useSharedValue(0);
  useEffect(() => {
    if (!rm) y.set(withDelay(stagger(index), withSequence(withTiming(-4, HOP), withTiming(0, HOP))));
  }, [rm, index, y]);
  const hop = useAnimatedStyle(() => ({ transform: [{ translateY: y.get() }] }));
  return (
    <Animated.View
      style={[styles.card, { backgroundColor: c.canvas, borderColor: index ? c.fg2 : c.fg3 }, hop]}
    />
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 12 },
  card: { width: 45, height: 61, borderRadius: 8, borderWidth: 2 },
});
