import { chatApi, refreshThreads } from '@/core/chat/chat-api';
import { upsertMessage } from '@/core/chat/history-cache';
import { isPendingMedia, type OutboxItem } from '@/core/chat/outbox-queue';

import { upload } from './uploads';

/** Delivers a text, a voice note or a photo of the outbox, which reads the failure itself. */
export async function sendQueued(item: OutboxItem): Promise<void> {
  const message = await (isPendingMedia(item)
    ? upload(item)
    : chatApi.send(item.threadId, item.body, item.id, item.confirmTone));
  if (message) upsertMessage(message);
  refreshThreads();
}
