import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { PushedHeader } from '@/ui/controls/headers';
import { TextLink } from '@/ui/links';
import { PagedList } from '@/ui/lists/PagedList';
import { Screen, useBottomGap } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { BalanceCards } from '../ledger/BalanceCards';
import { EntryRow } from '../ledger/EntryRow';
import { EntrySheet } from '../ledger/EntrySheet';
import { useLockIn } from '../ledger/use-lock-in';
import { Paused } from '../Paused';
import { usePointsHistory, usePointsSummary } from '../points-api';
import { entriesOf } from './held-pages';
import { useAskedPages } from './use-asked-pages';

/** Every change of the balances, as the service has written it down. */
export function PointsHistory() {
  const { c } = useTheme();
  const { t } = useI18n();
  const { top } = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  const { data: summary } = usePointsSummary();
  const history = usePointsHistory();
  const view = firstLoadView(useFirstLoad(history));
  const lockIn = useLockIn(summary);
  const pages = useAskedPages(history);
  const entries = entriesOf(history.data);
  const [opened, setOpened] = useState<string | null>(null);

  const standIn = {
    network: <NetworkErrorView error={history.error} onRetry={() => void history.refetch()} />,
    skeleton: <RowSkeletons />,
    content: (
      <Txt size={13} color="fg3">
        {t('j11b.history.empty')}
      </Txt>
    ),
  }[view];

  if (summary?.enabled === false) {
    return (
      <Screen>
        <PushedHeader title={t('j11b.title')} mark={false} />
        <Paused />
      </Screen>
    );
  }
  return (
    <View testID="points-history" style={{ flex: 1, backgroundColor: c.canvas }}>
      <PagedList
        items={entries}
        keyOf={({ id }) => id}
        render={(entry) => <EntryRow entry={entry} lockIn={lockIn} onOpen={setOpened} />}
        header={
          <View style={styles.header}>
            <PushedHeader title={t('j11b.title')} mark={false} />
            {summary && <BalanceCards available={summary.available} lifetime={summary.lifetime} />}
            <Txt size={15} weight={700} accessibilityRole="header">
              {t('j11b.history')}
            </Txt>
          </View>
        }
        empty={standIn}
        pages={pages}
        moreLabel={t('j11b.history.more')}
        foot={
          <TextLink
            label={t('j11b.history.tell')}
            onPress={() =>
              router.push({ pathname: '/help/new', params: { topic: 'points', source: 'points' } })
            }
            testID="points-tell"
            style={styles.tell}
          />
        }
        contentContainerStyle={{ paddingHorizontal: 20, paddingTop: top, paddingBottom: bottomGap }}
        testID="points-history-list"
      />
      <EntrySheet
        entry={entries.find(({ id }) => id === opened)}
        now={{ available: summary?.available ?? 0, outstanding: summary?.outstandingCorrection }}
        lockIn={lockIn}
        onClose={() => setOpened(null)}
      />
    </View>
  );
}

const RowSkeletons = () => (
  <SkeletonGroup>
    <View style={styles.skeleton}>
      {[0, 1, 2, 3, 4].map((n) => (
        <SkeletonBox key={n} width="100%" height={56} radius={14} />
      ))}
    </View>
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  header: { gap: 14, paddingBottom: 6 },
  skeleton: { gap: 10 },
  tell: { marginTop: 8 },
});
