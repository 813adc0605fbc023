import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useHint } from '@/core/hints';
import type { Thread } from '@/core/wire/chat';
import { useI18n } from '@/i18n/use-i18n';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { ListSkeleton } from '@/ui/lists/ListSkeleton';
import { PagedList } from '@/ui/lists/PagedList';
import { useRefresh } from '@/ui/lists/use-refresh';
import { Hint } from '@/ui/states/Hint';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { ConversationRow } from './ConversationRow';
import {
  ConversationSearchField,
  ConversationSearchResults,
  useConversationSearch,
} from './ConversationSearch';
import { ListHeader } from './ListHeader';
import { NoConversations } from './NoConversations';
import { NO_ARRIVALS, sectionsOf, withAnswer, type ListItem } from './sections';
import { useReturning } from './use-returning';
import { useThreads } from './use-threads';

const NONE: Thread[] = [];

/** The Home tab. */
export function Conversations() {
  const { c } = useTheme();
  const { t } = useI18n();
  const { top } = useSafeAreaInsets();
  const query = useThreads();
  const view = firstLoadView(useFirstLoad(query));
  const refresh = useRefresh(query.refetch);
  const search = useConversationSearch();
  const hint = useHint('conversations');
  const absence = useReturning();

  const [arrivals, setArrivals] = useState(NO_ARRIVALS);
  if (arrivals.list !== query.data) setArrivals(withAnswer(arrivals, query.data));

  const threads = query.data ?? NONE;
  const shotNotice = useScreenshotGuard(shotGuardOf(threads.map(({ peer }) => peer)).protect, null);
  const searching = threads.length > 0 && search.phase !== 'initial';
  const items = searching ? [] : sectionsOf(threads);
  const firstRow = items.find((item) => item.kind === 'row');
  const coralRow = items.find((item) => item.kind === 'row' && item.thread.newMutual);
  // One accent dot on the screen: a new match's, a message's own, or else the mark's.
  const coralDot =
    threads.length > 0 &&
    !threads.some(({ newMutual }) => newMutual) &&
    !['empty', 'error'].includes(search.phase);

  function draw(item: ListItem) {
    if (item.kind !== 'row') return <SectionText item={item} />;
    const { thread } = item;
    return (
      <>
        <ConversationRow
          thread={thread}
          arrived={arrivals.fresh.includes(thread.id)}
          raised={thread.hasUnread && arrivals.raised.includes(thread.id)}
          coral={item === coralRow}
        />
        {item === firstRow && hint.show && !absence && (
          <Hint text={t('j9.hint.conversations')} onDismiss={hint.dismiss} style={styles.hint} />
        )}
      </>
    );
  }

  const withoutRows = {
    skeleton: (
      <View style={styles.skeleton}>
        <ListSkeleton />
      </View>
    ),
    network: (
      <NetworkErrorView error={query.error} testID="j5-list-error" onRetry={() => void query.refetch()} />
    ),
    content: searching ? (
      <ConversationSearchResults search={search} threads={threads} />
    ) : (
      <NoConversations />
    ),
  };

  return (
    <View testID="j5-conversations" style={[styles.fill, { backgroundColor: c.canvas }]}>
      <PagedList
        testID="j5-list"
        items={items}
        keyOf={(item) => item.key}
        render={draw}
        gap={4}
        header={
          <ListHeader threads={threads} absence={absence} coralDot={coralDot}>
            {threads.length > 0 && <ConversationSearchField search={search} />}
          </ListHeader>
        }
        empty={withoutRows[view]}
        pull={{ ...refresh, tabRoot: 'home', arcTop: top + 6 }}
        contentContainerStyle={[styles.content, { paddingTop: top }]}
      />
      {shotNotice}
    </View>
  );
}

function SectionText({ item }: { item: Exclude<ListItem, { kind: 'row' }> }) {
  const { t } = useI18n();
  return item.kind === 'label' ? (
    <Txt v="meta" color="fg3" accessibilityRole="header" style={styles.label}>
      {t(`j5.list.${item.section}`)}
    </Txt>
  ) : (
    <Txt v="hint" color="fg2" style={styles.replied}>
      {t('j5.list.repliedAll')}
    </Txt>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: 10, paddingBottom: 16 },
  label: { paddingHorizontal: 8, paddingTop: 12 },
  replied: { paddingHorizontal: 8, paddingVertical: 4 },
  hint: { marginTop: -8, marginHorizontal: 14, marginBottom: 8 },
  skeleton: { paddingHorizontal: 10, paddingTop: 8 },
});
