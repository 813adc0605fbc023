import { queryOptions } from '@tanstack/react-query';

import { answerOf, confirmed } from '../confirmed';
import { http } from '../http';
import { inTurn } from '../keep-answer';
import { path } from '../path';
import { queryClient } from '../query-client';
import { keys } from '../query-keys';
import { upload, type UploadOptions } from '../upload';
import type { ConversationSearch, HistoryPage, Message, Thread, ThreadDetail } from '../wire/chat';

const IMAGE_LIMIT_MS = 120_000;

/** Without any of them, the newest page. */
interface PagePlace {
  /** A page's `nextCursor`. */
  cursor?: string;
  /** A message's id. */
  around?: string;
  /** A page's `newerCursor`. */
  after?: string;
}

interface VoiceNote {
  clientId: string;
  uri: string;
  durationSec: number;
  waveform: number[];
}

interface Photo {
  clientId: string;
  uri: string;
  caption?: string;
}

export const chatApi = {
  threads: () => http.get<Thread[]>('/chat/threads'),

  thread: (threadId: string) => http.get<ThreadDetail>(path`/chat/threads/${threadId}`),

  /** An empty page may still have a following one, which no list would ever ask for. */
  async messages(threadId: string, place: PagePlace = {}, signal?: AbortSignal): Promise<HistoryPage> {
    const query = { ...place };
    const page = await http.get<HistoryPage>(path`/chat/threads/${threadId}/messages`, { query, signal });
    const [side, next] = place.after ? ['after', page.newerCursor] : ['cursor', page.nextCursor];
    return page.items.length || !next ? page : chatApi.messages(threadId, { [side]: next }, signal);
  },

  search: (q: string, signal: AbortSignal) =>
    http.get<ConversationSearch>('/search/conversations', { query: { q }, signal }),

  send: (threadId: string, body: string, clientId: string, confirmTone?: boolean) =>
    http.post<Message>(path`/chat/threads/${threadId}/messages`, {
      body,
      clientId,
      confirmTone: confirmTone || undefined,
    }),

  sendVoice: (
    threadId: string,
    { clientId, uri, durationSec, waveform }: VoiceNote,
    options: UploadOptions,
  ) =>
    upload<Message>(path`/chat/threads/${threadId}/messages/voice`, {
      fields: { durationSec, clientId, waveform: waveform.join(',') || undefined },
      file: { uri, name: 'voice.m4a', type: 'audio/mp4' },
      ...options,
    }),

  sendImage: (threadId: string, { clientId, uri, caption }: Photo, options: UploadOptions) =>
    upload<Message>(path`/chat/threads/${threadId}/messages/image`, {
      fields: { clientId, caption: caption?.trim() || undefined },
      file: { uri, name: 'photo.jpg', type: 'image/jpeg' },
      timeoutMs: IMAGE_LIMIT_MS,
      ...options,
    }),

  /** Names the newest message that the member has been shown: later ones may arrive before this does. */
  read: (threadId: string, readThroughMessageId: string | null) =>
    http.tell('POST', path`/chat/threads/${threadId}/read`, { readThroughMessageId }),

  end: (threadId: string) =>
    confirmed(
      http.tell('POST', path`/chat/threads/${threadId}/end`, {}),
      () => chatApi.thread(threadId),
      ({ state }) => state !== 'active',
    ),

  /** Null takes the reaction back. Of several, the last one picked counts. */
  react(messageId: string, reaction: string | null) {
    const method = reaction ? 'POST' : 'DELETE';
    const write = () =>
      http.tell(method, path`/chat/messages/${messageId}/reactions`, reaction ? { reaction } : undefined);
    // Where its answer is lost, saying it again changes nothing.
    return inTurn(['reaction', messageId], () => answerOf(write(), () => write().then(() => true)));
  },
};

export const threadsQuery = queryOptions({
  queryKey: keys.chat.threads,
  queryFn: chatApi.threads,
  staleTime: 5_000,
  // However long Home is away, it comes back with its list.
  gcTime: Infinity,
});

export const refreshThreads = (): void => void queryClient.invalidateQueries({ queryKey: keys.chat.threads });

export const threadQuery = (threadId: string) =>
  queryOptions({ queryKey: keys.chat.thread(threadId), queryFn: () => chatApi.thread(threadId) });

/** The record alone, without its messages. */
export const refreshThread = (threadId: string): Promise<void> =>
  queryClient.invalidateQueries({ queryKey: keys.chat.thread(threadId), exact: true });
