import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { track } from '@/core/telemetry/analytics';
import { useI18n } from '@/i18n/use-i18n';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { PushedHeader } from '@/ui/controls/headers';
import { feedback } from '@/ui/feedback';
import { riseItem, useRm } from '@/ui/motion';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

import { useLockIn } from '../ledger/use-lock-in';
import { Paused } from '../Paused';
import { usePointsSummary, usePointsToday } from '../points-api';
import { Progress } from './Progress';
import { Suggestion } from './Suggestion';

/** Three small things to do today. */
export function TodayThree() {
  const { t, num } = useI18n();
  const rm = useRm();
  const today = usePointsToday();
  const items = today.data?.items ?? [];
  const done = items.filter((item) => item.done).length;
  useDoneCue(today.data && done);
  const summary = usePointsSummary().data;
  const { at } = useLockIn(summary);
  const per = items.at(0)?.points ?? summary?.rules.perAction;

  if (summary?.enabled === false) {
    return (
      <Screen>
        <PushedHeader title={t('j11b.three.title')} />
        <Paused />
      </Screen>
    );
  }
  return (
    <Screen scroll testID="points-today" contentStyle={styles.screen}>
      <PushedHeader title={t('j11b.three.title')} />
      <Txt size={22} weight={700} accessibilityRole="header">
        {t('j11b.three.head')}
      </Txt>
      {per !== undefined && <Txt color="fg2">{t('j11b.three.sub', { per: num(per), at })}</Txt>}
      <FirstLoadGate query={today} skeleton={<CardSkeletons />}>
        <Progress done={done} count={items.length} />
        {items.map((item, index) => (
          <Animated.View key={item.slot} entering={riseItem(rm, index)}>
            <Suggestion item={item} />
          </Animated.View>
        ))}
      </FirstLoadGate>
      <Txt size={13} color="fg3" align="center" style={styles.footer}>
        {t('j11b.three.footer')}
      </Txt>
    </Screen>
  );
}

/** A suggestion that gets done while the screen is open is felt; a new day's are taken in silently. */
function useDoneCue(done: number | undefined): void {
  const seen = useRef<number>(undefined);
  useEffect(() => {
    if (done === undefined) return;
    if (seen.current === undefined) {
      track('today3_view', { n: done });
    } else if (done > seen.current) {
      feedback('earn');
      track('today3_complete', { n: done });
    }
    seen.current = done;
  }, [done]);
}

const CardSkeletons = () => (
  <SkeletonGroup>
    <View style={styles.skeleton}>
      {[0, 1, 2].map((n) => (
        <SkeletonBox key={n} width="100%" height={74} radius={20} />
      ))}
    </View>
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  // Larger text makes it scroll.
  screen: { flexGrow: 1 },
  footer: { marginTop: 'auto', paddingTop: 12 },
  skeleton: { gap: 12 },
});
