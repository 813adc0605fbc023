import { router, useIsFocused, type Href } from 'expo-router';
import { useEffect, useState } from 'react';

import { useOnceInFront } from '@/ui/use-once-in-front';

import { clearOpened, openedFor, setDestinationState } from './arrival';
import { unavailablePath } from './notice-routes';
import { reportDestinationFailed } from './notifications-api';

/** A failure goes to the service as the reason. */
type Load = 'loading' | 'ready' | 'not_found';

/**
 * For a screen that notices lead to and that loads its content: their dots stay until it is there. When a notice has
 * opened the screen and it fails, another takes its place and says so; the answer is true from then on.
 */
export function useNoticeDestination(pathname: string, load: Load): boolean {
  const focused = useIsFocused();
  const state = load === 'loading' || load === 'ready' ? load : 'failed';
  useEffect(() => {
    if (!focused) return;
    setDestinationState(pathname, state);
    return () => setDestinationState(pathname, undefined);
  }, [focused, pathname, state]);

  const [opening, setOpening] = useState(() => openedFor(pathname));
  // What goes wrong later, by a block say, is not the notice's doing.
  if (opening && state === 'ready') setOpening(null);
  useEffect(() => {
    if (opening) clearOpened();
  }, [opening]);

  const failedId = state === 'failed' ? opening?.id : undefined;
  useOnceInFront(failedId !== undefined, () => {
    if (!failedId) return;
    reportDestinationFailed(failedId, load);
    router.replace(unavailablePath(opening?.destination, failedId) as Href);
  });
  return failedId !== undefined;
}
