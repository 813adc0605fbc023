import { useGlobalSearchParams, usePathname } from 'expo-router';
import { useEffect } from 'react';

import { onAppPhase } from '@/platform/lifecycle';

import { useArrival } from '../arrival';
import { refreshNotices } from '../notifications-api';
import { useLiveBanner } from './use-live-banner';
import { useResolveOnArrival } from './use-resolve-on-arrival';

/** Stands beside the tabs and goes on working under the screens that lie over them. */
export function NoticeHost() {
  const pathname = usePathname();
  const params = useGlobalSearchParams();
  useLiveBanner({ pathname, params });
  useResolveOnArrival({ pathname, params });

  useEffect(() => {
    useArrival.setState({ route: { pathname, params } });
    return () => useArrival.setState({ route: null });
  }, [pathname, params]);

  // The connection is down in the background: nothing has told the app of what came meanwhile.
  useEffect(() => onAppPhase((phase) => phase === 'active' && refreshNotices()), []);
  return null;
}
