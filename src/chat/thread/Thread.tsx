import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';

import { threadQuery, threadsQuery } from '@/core/chat/chat-api';
import { ApiError } from '@/core/errors';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { KeyboardAvoider } from '@/platform/view/keyboard';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { Button } from '@/ui/controls/Button';
import { ArcLoader } from '@/ui/controls/loaders';
import { OfflineSlot } from '@/ui/states/OfflineSlot';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';

import { stopAll } from '../bubbles/voice-player';
import { shownState } from '../data/items';
import { useHistory } from '../data/use-history';
import { useUnsent } from '../data/use-unsent';
import { FirstNotice } from './notices';
import { createThreadState, ThreadContext } from './thread-scope';
import { ThreadBottom } from './ThreadBottom';
import { ThreadHeader } from './ThreadHeader';
import { ThreadMessages } from './ThreadMessages';
import { useKeptDraft } from './use-kept-draft';
import { useLeftToast } from './use-left-toast';

const listed = (threadId: string) =>
  queryClient.getQueryData(threadsQuery.queryKey)?.find(({ id }) => id === threadId);

/** One conversation; with `at`, opened at that message. */
export function Thread() {
  const { id = '', at } = useLocalSearchParams<{ id?: string; at?: string }>();
  return <Conversation key={id} threadId={id} at={at || null} />;
}

function Conversation({ threadId, at }: { threadId: string; at: string | null }) {
  const { c } = useTheme();
  const [state] = useState(createThreadState);
  useKeptDraft({ threadId, state });
  const record = useMemberQuery(threadQuery(threadId));
  const { query: pages, loadOlder, loadNewer, reread } = useHistory(threadId, at);
  const views = [firstLoadView(useFirstLoad(record)), firstLoadView(useFirstLoad(pages))];

  const detail = record.data;
  // Those around a found message give way once the newest are on their way: what was just sent is only among these.
  const history = pages.isPlaceholderData && pages.fetchStatus === 'fetching' ? undefined : pages.data;
  // Beside the query, which tells of a stored message a moment late: further down its row would be gone meanwhile.
  const unsent = useUnsent(threadId, history?.messages, detail?.state);
  // The list has told who it is, before the conversation itself is here.
  const [row] = useState(() => listed(threadId));
  const peer = detail?.peer ?? (row && { ...row.peer, verified: row.verified });
  const name = peer?.firstName ?? '';
  const scope = { threadId, detail, peer, name, closed: shownState(detail) !== 'active', state };
  const shotNotice = useScreenshotGuard(peer?.screenshotProtect === true, name);
  useLeftToast(detail);
  useEffect(() => stopAll, []);

  const gone = record.error instanceof ApiError && record.error.status === 404;
  // While a message waits further down, so does the notice of it, which can be here before the message.
  const upToDate = useStore(state, (now) => now.upToDate);
  const load = !gone && upToDate ? 'ready' : 'loading';
  useNoticeDestination(`/chat/${threadId}`, gone && !record.isFetching ? 'not_found' : load);
  if (gone) return <NotFound />;

  const unreachable = views.includes('network');
  function retry() {
    if (!detail) void record.refetch();
    if (!history) void pages.refetch();
  }

  return (
    <ThreadContext value={scope}>
      <View testID="j5-thread" style={[styles.fill, { backgroundColor: c.canvas }]}>
        <KeyboardAvoider>
          <View style={styles.fill}>
            <ThreadHeader />
            <View style={styles.notices}>
              <OfflineSlot gutter={16} top={8} />
              <FirstNotice />
            </View>
            {unreachable ? (
              <NetworkErrorView
                error={record.error ?? pages.error}
                testID="j5-thread-error"
                onRetry={retry}
              />
            ) : detail && history ? (
              <ThreadMessages
                key={history.anchorId}
                detail={detail}
                history={history}
                unsent={unsent}
                onOlder={loadOlder}
                onNewer={loadNewer}
                onSight={reread}
              />
            ) : (
              <View style={styles.centre}>
                <ArcLoader size={44} />
              </View>
            )}
            {/* Without the list, what the member sent would seem lost. */}
            {!unreachable && <ThreadBottom />}
          </View>
        </KeyboardAvoider>
        {shotNotice}
      </View>
    </ThreadContext>
  );
}

function NotFound() {
  const { c } = useTheme();
  const { t } = useI18n();
  const goBack = useGoBack();
  return (
    <View testID="j5-thread-not-found" style={[styles.centre, { backgroundColor: c.canvas }]}>
      <Txt color="fg2" align="center">
        {t('j5.thread.notFound')}
      </Txt>
      <Button kind="outline" size={44} label={t('j5.thread.back')} onPress={goBack} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  notices: { paddingHorizontal: 16 },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
});
