import { useEffect } from 'react';

import { setOutboxSender } from '@/core/chat/outbox';
import { useSignedIn } from '@/core/session';

import { useIncomingCalls } from './calls/use-incoming-calls';
import { sendQueued } from './data/send-queued';

/** Runs for the life of the app: while a member is signed in, what waits is sent and calls ring. */
export function useChatServices(): void {
  const signedIn = useSignedIn();
  useIncomingCalls(signedIn);
  useEffect(() => {
    if (signedIn) setOutboxSender(sendQueued);
  }, [signedIn]);
}
