import { useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useComposerGap } from '@/chat/composer/composer-look';
import { ApiError } from '@/core/errors';
import type { SupportThread } from '@/core/wire/support';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { KeyboardAvoider } from '@/platform/view/keyboard';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { PushedHeader } from '@/ui/controls/headers';
import { Footer } from '@/ui/Footer';
import { EmptyState } from '@/ui/states/EmptyState';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { DataFile } from './DataFile';
import { ReplyRow } from './ReplyRow';
import { SolvedQuestion } from './SolvedQuestion';
import { useTicketThread } from './support-api';
import { SendingLine, SupportBubble } from './SupportBubble';
import { ticketLook } from './ticket-look';
import { readText } from './ticket-start';
import { TicketStatus } from './TicketStatus';
import { useReply } from './use-reply';

const isAnswered = ({ messages }: SupportThread) => messages.at(-1)?.author === 'team';

/** One ticket: what was written on both sides, and the next reply. */
export function Ticket() {
  const { t } = useI18n();
  const { c } = useTheme();
  const { top } = useSafeAreaInsets();
  const id = readText(useLocalSearchParams().id);
  const query = useTicketThread(id);
  const thread = query.data;
  const gone = query.error instanceof ApiError && query.error.status === 404 && !query.isFetching;
  useNoticeDestination(`/help/tickets/${id}`, gone ? 'not_found' : thread ? 'ready' : 'loading');

  return (
    <KeyboardAvoider>
      <View testID="ticket" style={[styles.screen, { backgroundColor: c.canvas, paddingTop: top }]}>
        <PushedHeader
          title={thread && t('j7.ticket.title', { ref: thread.ref })}
          end={
            thread && (
              <TicketStatus look={ticketLook({ state: thread.state, answered: isAnswered(thread) })} />
            )
          }
          style={styles.sides}
        />
        <FirstLoadGate query={query} skeleton={<Skeleton />} ownRefusal>
          {thread ? (
            <Conversation id={id} thread={thread} />
          ) : (
            <EmptyState
              message={t('j7.u.ticket.error')}
              action={{
                label: t('common.retry'),
                onPress: () => void query.refetch(),
                testID: 'ticket-retry',
              }}
            />
          )}
        </FirstLoadGate>
      </View>
    </KeyboardAvoider>
  );
}

function Conversation({ id, thread }: { id: string; thread: SupportThread }) {
  const { t } = useI18n();
  const { messages, state, resolution, slaHours } = thread;
  const list = useRef<ScrollView>(null);
  const showEnd = () => list.current?.scrollToEnd({ animated: false });
  const gap = useComposerGap();
  const reply = useReply(id, messages);
  /** The answer didn't help: the question isn't asked again during this visit. */
  const [unsolved, setUnsolved] = useState(false);
  const closed = state === 'closed';
  // An answer that comes while the member writes doesn't take the field away.
  const writing = reply.text !== '' || reply.pending !== null;
  const asks = isAnswered(thread) && resolution === null && !closed && !unsolved && !writing;

  return (
    <>
      {!asks && !closed && (
        <Txt v="hint" color="fg3" style={styles.sides}>
          {t('j7.u.ticket.replyTime', { hours: slaHours })}
        </Txt>
      )}
      <ScrollView
        ref={list}
        onLayout={showEnd}
        onContentSizeChange={showEnd}
        keyboardShouldPersistTaps="handled"
        style={styles.fill}
        contentContainerStyle={styles.messages}
      >
        {messages.map((message) => (
          <SupportBubble key={message.id} message={message} />
        ))}
        <DataFile id={id} thread={thread} />
        {reply.pending !== null && <SendingLine body={reply.pending} />}
      </ScrollView>
      <Footer below={gap} style={[styles.bottom, { paddingBottom: gap }]}>
        {asks ? (
          <SolvedQuestion id={id} onUnsolved={() => setUnsolved(true)} />
        ) : (
          <>
            {closed && (
              <Txt v="hint" color="fg3" align="center">
                {t('j7.u.ticket.closedNote')}
              </Txt>
            )}
            <ReplyRow {...reply} autoFocus={unsolved} />
          </>
        )}
      </Footer>
    </>
  );
}

const Skeleton = () => (
  <View style={styles.sides}>
    <SkeletonGroup>
      <View style={{ gap: 12 }}>
        <SkeletonBox width="70%" height={64} radius={14} />
        <SkeletonBox width="80%" height={96} radius={14} style={{ alignSelf: 'flex-end' }} />
      </View>
    </SkeletonGroup>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  sides: { paddingHorizontal: 20 },
  fill: { flex: 1 },
  messages: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    gap: 10,
    paddingHorizontal: 20,
    paddingVertical: 12,
  },
  bottom: { gap: 8, paddingTop: 8, paddingHorizontal: 20 },
});
