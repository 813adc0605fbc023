import { APP_VERSION, PLATFORM } from '@/platform/app-info';
import { onAppPhase } from '@/platform/lifecycle';

import { deviceHeaders, deviceId } from '../device';
import { postPlain } from '../post-plain';
import { currentLang } from '../prefs';
import { addSignOutListener, useSession } from '../session';
import { createTracker, type UsageEvent } from './tracker';

const FLUSH_EVERY_MS = 30_000;

/** A failed batch is lost: events are worth no retry. */
function postEvents(events: UsageEvent[]): Promise<unknown> {
  const uiLang = currentLang();
  const { accessToken } = useSession.getState();
  return postPlain(
    '/events',
    { installId: deviceId(), appVersion: APP_VERSION, platform: PLATFORM, uiLang, events },
    {
      Accept: 'application/json',
      ...deviceHeaders(uiLang),
      ...(accessToken && { Authorization: `Bearer ${accessToken}` }),
    },
  );
}

const tracker = createTracker({ send: postEvents });

/** Records what the member did; never fails, never waits. */
export const track = tracker.track;

/** Takes back what is not on its way yet. */
export const dropQueued = tracker.drop;

export const sendQueued = tracker.flush;

export function initAnalytics(): () => void {
  const timer = setInterval(tracker.flush, FLUSH_EVERY_MS);
  const stops = [
    onAppPhase((phase) => {
      if (phase !== 'active') void tracker.flush();
    }),
    addSignOutListener(tracker.flush),
  ];
  return () => {
    clearInterval(timer);
    for (const stop of stops) stop();
  };
}
