import { router, type Href } from 'expo-router';
import { useEffect } from 'react';

import { useSession } from '@/core/session';

import { useBootState } from './boot-state';
import { openOnTabStack } from './features';
import { clearPendingLink, peekPendingLink, pendingStep } from './links';

/** Lets the landed screen settle before the next one opens. */
const SETTLE_MS = 60;

function openPending(): void {
  const step = pendingStep(peekPendingLink(), {
    ...useBootState.getState(),
    signedIn: useSession.getState().status === 'signedIn',
    now: Date.now(),
  });
  if (step.kind === 'drop') clearPendingLink();
  if (step.kind !== 'open') return;
  clearPendingLink();
  setTimeout(() => {
    if (step.how === 'stack') openOnTabStack(step.path);
    else router.push(step.path as Href);
  }, SETTLE_MS);
}

/** Opens a held link as soon as the app has landed. */
export function usePendingLinks(): void {
  useEffect(() => {
    openPending();
    return useBootState.subscribe(openPending);
  }, []);
}
