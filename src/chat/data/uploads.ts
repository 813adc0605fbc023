import { create } from 'zustand';

import { chatApi } from '@/core/chat/chat-api';
import { outbox } from '@/core/chat/outbox';
import { isPendingMedia, type Media, type PendingMedia } from '@/core/chat/outbox-queue';
import { newClientId } from '@/core/client-id';
import { isRefusal } from '@/core/errors';
import { onMemberForgotten, onMemberLeft } from '@/core/member';
import type { Message } from '@/core/wire/chat';
import { dropFile, keepFile, keptFileUri } from '@/platform/storage/files';

/** By client id, the part that is sent, from 0 to 1. */
export const useUploadProgress = create<Partial<Record<string, number>>>(() => ({}));

const running = new Map<string, AbortController>();
const refusalListeners = new Set<(threadId: string, error: unknown) => void>();
/** The photos sent in this run, to be shown until the service has an address for them. */
const ownCopies = new Map<string, string>();
const ignore = () => {};

const earlier = outbox.all().filter(isPendingMedia);
/** Client ids of the files that are kept until the service has them. */
const kept = new Set(earlier.map(({ id }) => id));

/** The addresses of an earlier run may be void. Without a copy the original may still be there. */
const relocated = Promise.all(
  earlier.map(async ({ id }) => {
    const uri = await keptFileUri(id).catch(() => null);
    if (uri) outbox.relocate(id, uri);
  }),
);

// Sent, found to be stored, or given up: nobody needs the file any more.
outbox.subscribe(() => {
  for (const id of kept) {
    if (outbox.find(id)) continue;
    kept.delete(id);
    running.get(id)?.abort();
    dropFile(id).catch(ignore);
  }
});

/** Puts it after whatever else waits in the conversation. */
export function sendMedia(threadId: string, media: Media): void {
  const id = newClientId();
  kept.add(id);
  if (media.kind === 'image') ownCopies.set(id, media.uri);
  outbox.enqueue({ id, threadId, body: '', media });
  // Without room for the copy it is sent all the same.
  keepFile(media.uri, id)
    .then(() => (kept.has(id) ? undefined : dropFile(id)))
    .catch(ignore);
}

export async function upload({ id, threadId }: PendingMedia): Promise<Message | null> {
  await relocated;
  const media = outbox.find(id)?.media;
  if (!media) return null;

  const abort = new AbortController();
  const file = { ...media, clientId: id };
  const options = {
    signal: abort.signal,
    onProgress: (sent: number) => useUploadProgress.setState({ [id]: sent }),
  };
  running.set(id, abort);
  try {
    return await (file.kind === 'voice'
      ? chatApi.sendVoice(threadId, file, options)
      : chatApi.sendImage(threadId, file, options));
  } catch (error) {
    if (isRefusal(error)) for (const listener of refusalListeners) listener(threadId, error);
    throw error;
  } finally {
    running.delete(id);
    useUploadProgress.setState({ [id]: undefined });
  }
}

export const ownCopyOf = (clientId: string): string | null => ownCopies.get(clientId) ?? null;

/** The service has answered an upload with an error. */
export function onUploadRefused(listener: (threadId: string, error: unknown) => void): () => void {
  refusalListeners.add(listener);
  return () => void refusalListeners.delete(listener);
}

onMemberLeft(() => {
  for (const abort of running.values()) abort.abort();
});

onMemberForgotten(() => ownCopies.clear());
