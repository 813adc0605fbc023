import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { restoreSession, useSession } from '@/core/session';
import { goToStart } from '@/core/system';

import { isInside } from './links';
import { routeSpec } from './route-table';

/** A browser can start on a member's screen. With nobody signed in, that screen would wait for its reads for good. */
export function useStrayStart(): void {
  const pathname = usePathname();
  const check = useEffectEvent(() => {
    if (useSession.getState().status === 'signedOut' && routeSpec(pathname) && isInside(pathname))
      goToStart();
  });
  useEffect(() => void restoreSession().then(() => check()), []);
}
