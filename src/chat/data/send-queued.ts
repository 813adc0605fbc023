import { upsertMessage } from '@/core/chat/history-cache';
import type { OutboxItem } from '@/core/chat/outbox-queue';

import { chatApi, refreshThreads } from '@/core/chat/chat-api';

/** Delivers a text of the outbox, which reads the failure itself. */
export async function sendQueued({ id, threadId, body, confirmTone }: OutboxItem): Promise<void> {
  const message = await chatApi.send(threadId, body, id, confirmTone);
  // An answer that was cut off still means that the service has the message.
  if (message) upsertMessage(message);
  refreshThreads();
}
