import { useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useComposerGap } from '@/chat/composer/composer-look';
import { ApiError } from '@/core/errors';
import type { SupportThread } from '@/core/wire/support';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { KeyboardAvoider } from '@/platform/view/keyboard';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { keepsFocus } from '@/ui/fields/input-look';
import { NoteField } from '@/ui/fields/NoteField';
import { Footer } from '@/ui/Footer';
import { Dg } from '@/ui/glyphs/glyphs';
import { rise, useRm } from '@/ui/motion';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { PressableScale } from '@/ui/PressableScale';
import { EmptyState } from '@/ui/states/EmptyState';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { DataFile } from './DataFile';
import { confirmed, editThread, supportApi, useTicketThread } from './support-api';
import { SendingLine, SupportBubble } from './SupportBubble';
import { ticketLook } from './ticket-look';
import { isSendable, readText } from './ticket-start';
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
  const asks = isAnswered(thread) && resolution === null && !closed && !unsolved;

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

function SolvedQuestion({ id, onUnsolved }: { id: string; onUnsolved: () => void }) {
  const { t } = useI18n();
  const rm = useRm();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();

  async function resolve(solved: boolean): Promise<void> {
    const resolution = solved ? 'solved' : 'unsolved';
    await confirmed(id, supportApi.resolve(id, solved), (thread) => thread.resolution === resolution);
    editThread(id, ({ state }) => ({ resolution, state: solved ? 'closed' : state }));
    if (!solved) onUnsolved();
  }
  const answer = (solved: boolean) => run(() => resolve(solved).catch((error: unknown) => showError(error)));

  return (
    <Animated.View entering={rise(rm)}>
      <Card edged gap={12} testID="ticket-solved">
        <Txt v="rowLabelStrong">{t('j7.ticket.solved')}</Txt>
        <View style={styles.answers}>
          <Button
            kind="ink"
            size={48}
            width="flex"
            label={t('j7.ticket.yes')}
            disabled={busy}
            onPress={() => answer(true)}
            testID="ticket-solved-yes"
          />
          <Button
            kind="outline"
            size={48}
            width="flex"
            label={t('j7.ticket.no')}
            disabled={busy}
            onPress={() => answer(false)}
            testID="ticket-solved-no"
          />
        </View>
      </Card>
    </Animated.View>
  );
}

interface ReplyRowProps extends ReturnType<typeof useReply> {
  autoFocus: boolean;
}

function ReplyRow({ text, setText, pending, room, send, autoFocus }: ReplyRowProps) {
  const { t } = useI18n();
  const { c } = useTheme();
  const idle = !isSendable(text) || pending !== null;
  return (
    <View style={styles.reply}>
      <View style={styles.fill}>
        <NoteField
          look="well"
          autoFocus={autoFocus}
          value={text}
          onChangeText={setText}
          maxLength={room}
          counter={false}
          minHeight={50}
          maxHeight={100}
          placeholder={t('j7.support.message')}
          label={t('j7.support.message')}
          testID="ticket-reply"
        />
      </View>
      <PressableScale
        {...keepsFocus}
        accessibilityLabel={t('j7.support.send')}
        disabled={idle}
        onPress={send}
        testID="ticket-reply-send"
        style={[styles.send, { backgroundColor: c.accent, opacity: idle ? 0.45 : 1 }]}
      >
        <Dg name="send" color="accentOn" />
      </PressableScale>
    </View>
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
  answers: { flexDirection: 'row', gap: 10 },
  reply: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  send: {
    width: 48,
    height: 48,
    borderRadius: 24,
    marginBottom: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
