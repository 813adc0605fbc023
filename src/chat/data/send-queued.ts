import { chatApi, refreshThread, refreshThreads } from '@/core/chat/chat-api';
import { upsertMessage } from '@/core/chat/history-cache';
import { isPendingMedia, type OutboxItem } from '@/core/chat/outbox-queue';
import { ApiError } from '@/core/errors';

import { upload } from './uploads';

/** Delivers a text, a voice note or a photo of the outbox, which reads the failure itself. */
export async function sendQueued(item: OutboxItem): Promise<void> {
  const sent = isPendingMedia(item)
    ? upload(item)
    : chatApi.send(item.threadId, item.body, item.id, item.confirmTone);
  const message = await sent.catch((error: unknown) => {
    // The conversation is closed, and this phone may not have heard of it.
    if (error instanceof ApiError && error.status === 409) void refreshThread(item.threadId);
    throw error;
  });
  if (message) upsertMessage(message);
  refreshThreads();
}
