import type { InfiniteData } from '@tanstack/react-query';

import { http } from '@/core/http';
import type { OutboxItem } from '@/core/outbox-queue';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { HistoryMessage, HistoryPage, Message } from '@/core/wire/chat';

type Pages = InfiniteData<HistoryPage, unknown>;

const isSame = (a: Message, b: Message) => a.id === b.id || (a.clientId !== '' && a.clientId === b.clientId);

const overlay = (old: HistoryMessage, fresh: HistoryMessage): HistoryMessage => ({
  ...old,
  ...fresh,
  reactions: fresh.reactions.length ? fresh.reactions : old.reactions,
  game: old.game ?? fresh.game,
});

/** Puts a message into cached pages: over its own copy, else at the end of the newest page. */
export function withMessage(data: Pages | undefined, message: Message & Partial<HistoryMessage>) {
  if (!data?.pages.length) return data;
  const fresh: HistoryMessage = { ...message, game: message.game ?? null };
  let found = false;
  const pages = data.pages.map((page) => {
    if (!page.items.some((item) => isSame(item, fresh))) return page;
    found = true;
    return { ...page, items: page.items.map((item) => (isSame(item, fresh) ? overlay(item, fresh) : item)) };
  });
  if (found) return { ...data, pages };
  const [newest, ...older] = data.pages;
  // Newer messages than these exist: the message belongs to a stretch that isn't loaded.
  if (newest.newerCursor) return data;
  return { ...data, pages: [{ ...newest, items: [...newest.items, fresh] }, ...older] };
}

export function upsertMessage(message: Message): void {
  queryClient.setQueriesData<Pages>({ queryKey: keys.chat.messages(message.threadId) }, (data) =>
    withMessage(data, message),
  );
}

/** Delivers a text of the outbox, which reads the failure itself. */
export async function sendQueued({ id, threadId, body, confirmTone }: OutboxItem): Promise<void> {
  const message = await http.post<Message>(path`/chat/threads/${threadId}/messages`, {
    body,
    clientId: id,
    confirmTone: confirmTone || undefined,
  });
  // An answer that was cut off still means that the service has the message.
  if (message) upsertMessage(message);
  void queryClient.invalidateQueries({ queryKey: keys.chat.threads });
}
