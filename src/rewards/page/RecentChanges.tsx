import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import type { LedgerEntry } from '@/core/wire/points';
import { useI18n } from '@/i18n/use-i18n';
import { firstLoadState, type QueryLike } from '@/shell/first-load';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { TextLink } from '@/ui/links';
import { Txt } from '@/ui/Txt';

import { EntryRow } from '../ledger/EntryRow';
import type { LockIn } from '../ledger/lock-in';

const SHOWN = 3;

interface RecentChangesProps {
  history: QueryLike;
  entries: LedgerEntry[];
  lockIn: LockIn;
  onOpen: (id: string) => void;
}

export function RecentChanges({ history, entries, lockIn, onOpen }: RecentChangesProps) {
  const { t } = useI18n();
  const state = firstLoadState(history);
  const changes = entries.filter((entry) => entry.state !== 'pending').slice(0, SHOWN);
  return (
    <View>
      <View style={styles.head}>
        <Txt v="rowLabelStrong" accessibilityRole="header" style={styles.title}>
          {t('j11b.recent')}
        </Txt>
        {entries.length > SHOWN && (
          <TextLink
            kind="rowAction"
            label={t('j11b.recent.all')}
            onPress={() => router.push('/points/history')}
            testID="points-all-history"
          />
        )}
      </View>
      {state === 'loading' ? (
        <SkeletonGroup>
          {[0, 1, 2].map((n) => (
            <SkeletonBox key={n} width="100%" height={56} radius={14} style={styles.box} />
          ))}
        </SkeletonGroup>
      ) : state !== 'content' ? (
        <View role="alert">
          <Txt v="hint" color="fg2">
            {t('common.errorGeneric')}
          </Txt>
          <TextLink
            kind="rowAction"
            align="start"
            label={t('common.retry')}
            onPress={() => void history.refetch()}
            testID="points-recent-retry"
          />
        </View>
      ) : (
        changes.map((entry) => <EntryRow key={entry.id} entry={entry} lockIn={lockIn} onOpen={onOpen} />)
      )}
      {state === 'content' && !changes.length && (
        <Txt v="hint" color="fg3">
          {t('j11b.recent.empty')}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 36 },
  title: { flex: 1 },
  box: { marginTop: 8 },
});
