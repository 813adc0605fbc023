import { upsertMessage } from '@/core/history-cache';
import type { OutboxItem } from '@/core/outbox-queue';

import { chatApi, refreshThreads } from '../chat-api';

/** Delivers a text of the outbox, which reads the failure itself. */
export async function sendQueued({ id, threadId, body, confirmTone }: OutboxItem): Promise<void> {
  const message = await chatApi.send(threadId, body, id, confirmTone);
  // An answer that was cut off still means that the service has the message.
  if (message) upsertMessage(message);
  refreshThreads();
}
