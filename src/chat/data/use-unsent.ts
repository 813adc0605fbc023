import { useEffect, useEffectEvent } from 'react';

import { newClientId } from '@/core/client-id';
import { ApiError } from '@/core/errors';
import { kickOutbox, outbox, useOutbox } from '@/core/chat/outbox';
import type { HistoryMessage, ThreadDetail } from '@/core/wire/chat';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { onUploadRefused, removeUpload, usePending } from './uploads';

export function sendText(threadId: string, text: string, confirmTone = false): void {
  const body = text.trim();
  if (!body) return;
  outbox.enqueue({ id: newClientId(), threadId, body, ...(confirmTone && { confirmTone }) });
  feedback('send');
  kickOutbox();
}

export function retryText(id: string): void {
  outbox.requeue(id);
  kickOutbox();
}

export type Unsent = ReturnType<typeof useUnsent>;

/** The texts and uploads of a conversation that the service doesn't have yet, as far as this phone knows. */
export function useUnsent(
  threadId: string,
  messages: readonly HistoryMessage[] | undefined,
  state: ThreadDetail['state'] = 'active',
) {
  const queued = useOutbox(threadId);
  const pending = usePending(threadId);
  const showError = useApiErrorToast();

  // The service may have stored one whose answer was lost.
  useEffect(() => {
    const stored = (id: string) => messages?.findLast(({ clientId }) => clientId === id);
    for (const { id } of queued) if (stored(id)) outbox.settle(id);
    for (const { clientId } of pending) if (stored(clientId)) removeUpload(clientId);
  }, [messages, queued, pending]);

  useEffect(() => {
    if (state !== 'active') outbox.failThread(threadId, `thread_${state}`);
  }, [threadId, state, queued]);

  const refused = useEffectEvent((inThread: string, error: unknown) => {
    // That the conversation is closed, the screen shows by itself.
    const closed = error instanceof ApiError && error.status === 409;
    if (inThread === threadId && !closed) showError(error);
  });
  useEffect(() => onUploadRefused((inThread, error) => refused(inThread, error)), []);

  return { queued, pending };
}
