import { useEffect } from 'react';

import { setOutboxSender } from '@/core/outbox';
import { useSession } from '@/core/session';

import { sendQueued } from './send-queued';

/** Runs for the life of the app: delivers queued texts while a member is signed in. */
export function useChatServices(): void {
  const signedIn = useSession((s) => s.status === 'signedIn');
  useEffect(() => {
    if (signedIn) setOutboxSender(sendQueued);
  }, [signedIn]);
}
