import { useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';

import type { NoticeDestination } from '@/core/wire/notices';
import { appPhase, onAppPhase } from '@/platform/lifecycle';
import { useCovered } from '@/ui/overlay/cover';

import { useArrival } from '../arrival';
import { useNoticeDots } from '../dots';
import { resolveNotices } from '../notice-changes';
import { inList } from '../notice-routes';
import { destinationShowing, type ShownRoute } from '../showing';

/** For a screen that doesn't say when its content is there. */
const SEEN_AFTER_MS = 800;

/** Without its state: the points page lists an entry also while its details aren't open. */
const screenOf = (destination: NoticeDestination | null) =>
  destination && { ...destination, stateId: undefined };

/** Resolves the notices whose screen the member is looking at. */
export function useResolveOnArrival(route: ShownRoute): void {
  const { pathname } = route;
  const paths = useNoticeDots().data?.paths ?? [];
  const state = useArrival(({ states }) => states[pathname]);
  const active = useSyncExternalStore(onAppPhase, appPhase) === 'active';
  const covered = useCovered();

  const inSight = active && !covered && state !== 'loading' && state !== 'failed';
  const due = paths
    .filter(({ destination }) => inSight && !inList(destination))
    .filter(({ destination }) => destinationShowing(screenOf(destination), route))
    .map(({ id }) => id);

  // One try a visit: a dot that the service didn't resolve comes back, and would be tried without end.
  const tried = useRef<string[]>([]);
  useEffect(() => {
    tried.current = [];
  }, [pathname]);

  const resolve = useEffectEvent(() => {
    const ids = due.filter((id) => !tried.current.includes(id));
    if (!ids.length) return;
    tried.current.push(...ids);
    resolveNotices(ids).catch(() => {});
  });
  const waiting = due.join();
  useEffect(() => {
    if (!waiting) return;
    const timer = setTimeout(() => resolve(), state === 'ready' ? 0 : SEEN_AFTER_MS);
    return () => clearTimeout(timer);
  }, [waiting, state]);
}
