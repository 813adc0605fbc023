import { router, type Href } from 'expo-router';
import { useEffect } from 'react';

import { useSession } from '@/core/session';
import { onSystemLink } from '@/platform/system-links';

import { openOnTabStack } from './app-paths';
import { useBootState } from './boot-state';
import { clearPendingLink, peekPendingLink, pendingStep, redirectSystemPath, situation } from './links';

/** Lets the landed screen settle before the next one opens. */
const SETTLE_MS = 60;

function openPending(): void {
  const step = pendingStep(peekPendingLink(), situation());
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
    // A browser that starts on a tab has landed before it is known who is signed in.
    const endings = [useBootState.subscribe(openPending), useSession.subscribe(openPending)];
    return () => endings.forEach((end) => end());
  }, []);
  useEffect(
    () =>
      onSystemLink((link) => {
        const path = redirectSystemPath({ path: link, initial: false });
        if (path) router.push(path as Href);
      }),
    [],
  );
}
