import { useGlobalSearchParams, usePathname } from 'expo-router';
import { useEffect } from 'react';

import { useSignedIn } from '@/core/session';
import { isRestricted, useBootState } from '@/shell/boot-state';
import { useInApp } from '@/shell/use-in-app';

import { useArrival } from '../arrival';
import { useLiveBanner } from './use-live-banner';
import { useResolveOnArrival } from './use-resolve-on-arrival';

/** Works for a member in the app, whatever screen they came by: not on the way in, nor while they are restricted. */
export function NoticeHost() {
  const free = useBootState((boot) => !boot.booting && !isRestricted(boot));
  return [useSignedIn(), useInApp(), free].every(Boolean) ? <Watch /> : null;
}

function Watch() {
  const pathname = usePathname();
  const params = useGlobalSearchParams();
  useLiveBanner({ pathname, params });
  useResolveOnArrival({ pathname, params });

  useEffect(() => {
    useArrival.setState({ route: { pathname, params } });
    return () => useArrival.setState({ route: null });
  }, [pathname, params]);
  return null;
}
