import { router, type Href } from 'expo-router';

import { queryClient } from '@/core/query-client';
import { newsOf } from '@/core/realtime-effects';
import { goRestricted } from '@/core/system';
import { openOnTabStack } from '@/shell/app-paths';
import { isRestricted, RESTRICTED, useBootState } from '@/shell/boot-state';
import { noteSweep } from '@/shell/navigate';
import { CALL_HOLD, resumeHolds } from '@/shell/resume-holds';
import { isTabRoot } from '@/shell/route-table';

import { noteOpened, useArrival } from './arrival';
import type { NoticeRef } from './notice-ref';
import { notificationRoute, UNAVAILABLE } from './notice-routes';
import { reportDestinationFailed } from './notifications-api';
import { pathShowing } from './showing';

/** "push" lays the screen over the one on show, "stack" over the root of the tab that it belongs to. */
export type OpenMode = 'push' | 'stack';

/** To a screen that is open already, which takes what this path adds; false when there is none. */
export function goDownTo(path: string): boolean {
  const stack = useArrival.getState().openPaths();
  // With "focus" a screen shows something else, in place of what is being written there.
  const open = path.includes('focus=') ? -1 : stack.lastIndexOf(path.split('?', 1)[0]);
  // Going down past a call would end it.
  if (open < 0 || resumeHolds().has(CALL_HOLD)) return false;
  const above = stack.length - 1 - open;
  if (above) {
    noteSweep();
    router.dismiss(above);
  }
  router.navigate(path as Href);
  return true;
}

/** The one way from a banner, a row or a push to its screen. */
export function openNotice(ref: NoticeRef, mode: OpenMode = 'push'): void {
  const { id, kind, destination } = ref;
  const path = notificationRoute(ref);
  // A push comes while the connection that tells of it is down.
  for (const queryKey of newsOf(kind)) void queryClient.invalidateQueries({ queryKey });
  if (path === RESTRICTED) return goRestricted();
  noteOpened({ path, id, destination });
  const { route } = useArrival.getState();
  // As when the app was left in the conversation whose push is tapped.
  if (route && pathShowing(path, route)) return;

  if (id && path.startsWith(UNAVAILABLE)) reportDestinationFailed(id, 'unknown_screen');
  if (goDownTo(path)) return;

  const restricted = isRestricted(useBootState.getState());
  // Pushed, a tab would come with a second set of tabs.
  if (!restricted && (mode === 'stack' || isTabRoot(path))) openOnTabStack(path);
  else router.push(path as Href);
}
