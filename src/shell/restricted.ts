import { usePathname } from 'expo-router';
import { useEffect } from 'react';

import { askForNone, noteCurrent } from '@/core/chat/call-store';
import { onMemberLeft } from '@/core/member';

import { isLocked, isRestricted, markLanded, RESTRICTED, useBootState } from './boot-state';
import { isInside, opensWhileRestricted } from './links';
import { land } from './navigate';

/** A refusal came while the restricted screen had to wait. */
let due = false;
onMemberLeft(() => void (due = false));

/** Puts the restricted screen in place of everything else, once. */
export function holdRestricted(): void {
  due = false;
  if (isRestricted(useBootState.getState())) return;
  // The call's screen goes without hanging up, and the service tells of no end any more.
  askForNone();
  noteCurrent(null);
  land(RESTRICTED);
  markLanded(RESTRICTED);
}

/** The service refuses this member everything. Whoever holds a locked phone doesn't learn of it. */
export function showRestricted(): void {
  const boot = useBootState.getState();
  due = boot.booting || isLocked(boot);
  if (!due) holdRestricted();
}
useBootState.subscribe(() => {
  if (due) showRestricted();
});

/** How many restricted screens are mounted: a new one comes before the one it replaces has gone. */
let screens = 0;

/** Called by the restricted screen as it comes and goes: in a browser it can be the first of all. */
export function setRestrictedShown(shown: boolean): void {
  screens += shown ? 1 : -1;
  const boot = useBootState.getState();
  if (shown && !isLocked(boot)) markLanded(RESTRICTED);
  if (screens === 0 && isRestricted(boot)) markLanded(null);
}

/** Whatever leads a restricted member back into the app, a late answer or a browser's forward key, leads nowhere. */
export function useRestrictedHold(): void {
  const pathname = usePathname();
  useEffect(() => {
    const astray = isInside(pathname) && pathname !== RESTRICTED && !opensWhileRestricted(pathname);
    if (astray && isRestricted(useBootState.getState())) land(RESTRICTED);
  }, [pathname]);
}
