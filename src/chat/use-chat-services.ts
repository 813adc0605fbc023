import { useEffect } from 'react';

import { setOutboxSender } from '@/core/outbox';
import { useSignedIn } from '@/core/session';

import { sendQueued } from './data/send-queued';

/** Runs for the life of the app: delivers queued texts while a member is signed in. */
export function useChatServices(): void {
  const signedIn = useSignedIn();
  useEffect(() => {
    if (signedIn) setOutboxSender(sendQueued);
  }, [signedIn]);
}
