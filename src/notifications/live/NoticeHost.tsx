import { useGlobalSearchParams, useNavigationContainerRef, usePathname } from 'expo-router';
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

interface Screen {
  name: string;
  params?: object;
}

/** A screen is named after its file: neither a folder in brackets nor "index" belongs to its path. */
function pathOf({ name, params }: Screen): string {
  const given: Partial<Record<string, string>> = { ...params };
  return `/${name}`
    .replace(/\/(\(\w+\)|index$)/g, '')
    .replace(/\[(\w+)\]/g, (_, key: string) => encodeURIComponent(given[key] ?? ''));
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

  const navigation = useNavigationContainerRef();
  useEffect(() => {
    // While the app is being drawn there is no state, whatever its type says.
    const openPaths = () => navigation.getRootState()?.routes[0].state?.routes.map(pathOf) ?? [];
    useArrival.setState({ openPaths });
  }, [navigation]);
  return null;
}
