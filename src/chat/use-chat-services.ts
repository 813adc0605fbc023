import { useEffect } from 'react';

import { useMemberId } from '@/core/member';
import { setOutboxSender } from '@/core/outbox';
import { useSignedIn } from '@/core/session';

import { sendQueued } from './data/send-queued';
import { deliverUploads } from './data/uploads';

/** Runs for the life of the app: delivers what waits to be sent while a member is signed in. */
export function useChatServices(): void {
  const signedIn = useSignedIn();
  useEffect(() => {
    if (signedIn) setOutboxSender(sendQueued);
  }, [signedIn]);

  const member = useMemberId();
  useEffect(() => (member === null ? undefined : deliverUploads()), [member]);
}
