import { useRouter, type Href } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { chatApi } from '@/core/chat/chat-api';
import type { ConversationMessageHit, ConversationSearch, Thread } from '@/core/wire/chat';
import { hitTime } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { useJustBlocked } from '@/safety/just-blocked';
import { threadHref } from '@/shell/thread-href';
import { SearchField } from '@/ui/fields/SearchField';
import { RoundPhoto } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { Hairline } from '@/ui/rows/Hairline';
import { Marked } from '@/ui/search/Marked';
import { SearchError } from '@/ui/search/SearchError';
import { SearchMessage } from '@/ui/search/SearchMessage';
import { SearchSkeleton } from '@/ui/search/SearchSkeleton';
import { useSearchQuery } from '@/ui/search/use-search-query';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';
import { useNow } from '@/ui/use-now';

import { LastLine } from './LastLine';
import { useLineText } from './use-line-text';

/** The whole answer is the one result, unless nothing was found. */
export const useConversationSearch = () =>
  useSearchQuery<ConversationSearch>(async (query, signal) => {
    const found = await chatApi.search(query, signal);
    return found.threads.length || found.messages.length ? [found] : [];
  });

interface SearchProps {
  search: ReturnType<typeof useConversationSearch>;
}

export function ConversationSearchField({ search }: SearchProps) {
  const { t } = useI18n();
  return (
    <SearchField
      testID="j5-search"
      value={search.query}
      placeholder={t('j5.search.placeholder')}
      helper={t('j5.search.helper')}
      onChangeText={search.setQuery}
      onClear={search.clear}
      onSubmit={search.submit}
    />
  );
}

/** As the conversations stand now, without those who were blocked since; null when that leaves nothing. */
function remaining(
  found: ConversationSearch,
  latest: readonly Thread[],
  blocked: string[],
): ConversationSearch | null {
  const stays = ({ peer }: Thread | ConversationMessageHit) => !blocked.includes(peer.id);
  const threads = found.threads
    .filter(stays)
    .map((thread) => latest.find(({ id }) => id === thread.id) ?? thread);
  const messages = found.messages.filter(stays);
  return threads.length || messages.length ? { ...found, threads, messages } : null;
}

export function ConversationSearchResults({ search, threads }: SearchProps & { threads: readonly Thread[] }) {
  const { t } = useI18n();
  const blocked = useJustBlocked();
  const found = search.phase === 'results' ? remaining(search.results[0], threads, blocked) : undefined;
  return (
    <View style={[styles.results, { paddingBottom: useKeyboardHeight() }]}>
      {search.phase === 'loading' && <SearchSkeleton rows={3} leading="avatar" testID="j5-search-loading" />}
      {(search.phase === 'empty' || found === null) && (
        <SearchMessage
          testID="j5-search-empty"
          title={t('j5.search.empty.title')}
          body={t('j5.search.empty.body')}
          action={{ label: t('search.clear'), onPress: search.clear, testID: 'j5-search-empty-clear' }}
        />
      )}
      {search.phase === 'error' && (
        <SearchError testID="j5-search-error" offline={search.offline} onRetry={search.retry} />
      )}
      {found && <Found found={found} query={search.ranQuery ?? ''} />}
    </View>
  );
}

function Found({ found: { threads, messages, more }, query }: { found: ConversationSearch; query: string }) {
  const { t } = useI18n();
  return (
    <View testID="j5-search-results" style={styles.sections}>
      <Section name="names">
        {threads.map((thread) => (
          <NameHit key={thread.id} thread={thread} query={query} />
        ))}
      </Section>
      <Section name="messages">
        {messages.map((hit) => (
          <MessageHit key={hit.messageId} hit={hit} />
        ))}
      </Section>
      {more && messages.length > 0 && (
        <Txt testID="j5-search-more" v="hint" color="fg2">
          {t('j5.search.more')}
        </Txt>
      )}
    </View>
  );
}

function Section({ name, children }: { name: 'names' | 'messages'; children: ReactNode[] }) {
  const { t } = useI18n();
  if (!children.length) return null;
  return (
    <View testID={`j5-search-${name}`} style={styles.section}>
      <Txt v="meta" color="fg3" accessibilityRole="header">
        {t(`j5.search.${name}`)}
      </Txt>
      <GroupedCard>{children}</GroupedCard>
    </View>
  );
}

function NameHit({ thread, query, last }: { thread: Thread; query: string; last?: boolean }) {
  const { t, lang } = useI18n();
  const { id, peer, lastMessageAt } = thread;
  const line = useLineText(thread);
  const now = useNow();
  return (
    <HitRow
      testID={`j5-search-name-${id}`}
      label={t('j5.search.nameLabel', { name: peer.firstName, line })}
      href={threadHref(id)}
      peer={peer}
      query={query}
      time={lastMessageAt && hitTime(lastMessageAt, now, lang)}
      last={last}
    >
      <LastLine thread={thread} color="fg2" />
    </HitRow>
  );
}

function MessageHit({ hit, last }: { hit: ConversationMessageHit; last?: boolean }) {
  const { t, lang } = useI18n();
  const { threadId, messageId, peer, mine, snippet, ranges } = hit;
  const time = hitTime(hit.sentAt, useNow(), lang);
  return (
    <HitRow
      testID={`j5-search-hit-${messageId}`}
      label={t(mine ? 'j5.search.mineLabel' : 'j5.search.hitLabel', {
        name: peer.firstName,
        text: snippet,
        time,
      })}
      href={threadHref(threadId, messageId)}
      peer={peer}
      time={time}
      last={last}
    >
      <Marked text={snippet} ranges={ranges} quoted v="preview" color="fg2" numberOfLines={1} />
    </HitRow>
  );
}

interface HitRowProps {
  testID: string;
  label: string;
  href: Href;
  peer: { firstName: string; photoUrl: string | null };
  /** What to mark in the name. */
  query?: string;
  time: string | null;
  last: boolean | undefined;
  /** The second line. */
  children: ReactNode;
}

function HitRow({ testID, label, href, peer, query, time, last, children }: HitRowProps) {
  const router = useRouter();
  return (
    <View>
      <PressableScale
        testID={testID}
        accessibilityLabel={label}
        onPress={() => router.navigate(href)}
        style={styles.row}
      >
        <RoundPhoto uri={peer.photoUrl} size={44} />
        <View style={styles.fill}>
          <View style={styles.firstLine}>
            <Marked
              text={peer.firstName}
              query={query}
              quoted
              v="rowLabel"
              numberOfLines={1}
              style={styles.fill}
            />
            {time && (
              <Txt v="meta" color="fg3">
                {time}
              </Txt>
            )}
          </View>
          {children}
        </View>
      </PressableScale>
      {!last && <Hairline />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  results: { flex: 1, paddingHorizontal: 8, paddingTop: 12 },
  sections: { gap: 16 },
  section: { gap: 6 },
  row: { minHeight: 92, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14 },
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
