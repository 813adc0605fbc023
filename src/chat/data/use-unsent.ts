import { useEffect, useEffectEvent } from 'react';

import { outbox, useOutbox, type OutboxItem } from '@/core/chat/outbox';
import { newClientId } from '@/core/client-id';
import { ApiError } from '@/core/errors';
import type { HistoryMessage, ThreadDetail } from '@/core/wire/chat';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { onUploadRefused } from './uploads';

export function sendText(threadId: string, text: string, confirmTone = false): void {
  const body = text.trim();
  if (!body) return;
  outbox.enqueue({ id: newClientId(), threadId, body, ...(confirmTone && { confirmTone }) });
  feedback('send');
}

/** What the member has put into a conversation and the service doesn't have yet, as far as this phone knows. */
export function useUnsent(
  threadId: string,
  messages: readonly HistoryMessage[] | undefined,
  state: ThreadDetail['state'] = 'active',
): OutboxItem[] {
  const unsent = useOutbox(threadId);
  const showError = useApiErrorToast();

  // The service may have stored one whose answer was lost.
  useEffect(() => {
    for (const { id } of unsent) {
      if (messages?.findLast(({ clientId }) => clientId === id)) outbox.settle(id);
    }
  }, [messages, unsent]);

  useEffect(() => {
    if (state !== 'active') outbox.failThread(threadId, `thread_${state}`);
  }, [threadId, state, unsent]);

  const refused = useEffectEvent((inThread: string, error: unknown) => {
    // That the conversation is closed, the screen shows by itself.
    const closed = error instanceof ApiError && error.status === 409;
    if (inThread === threadId && !closed) showError(error);
  });
  useEffect(() => onUploadRefused((inThread, error) => refused(inThread, error)), []);

  return unsent;
}
