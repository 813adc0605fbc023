import { useQuery } from '@tanstack/react-query';
import { useSegments } from 'expo-router';
import { useEffect, useMemo } from 'react';

import { dropQueued, sendQueued } from './analytics';
import { privacyQuery } from '../privacy-query';
import { useSession } from '../session';
import { accountCache } from '../storage';
import { overlayKey, overlayTapScreen, rootTapScreen, routeKey, type OverlayKind } from './tap-screens';
import { createTapSurface, tapCtx } from './tap-surface';

const SETTING = 'analytics.usageAnalytics';

/** For the outermost view. */
export const tapTouchCapture = createTapSurface(() => rootTapScreen(tapCtx.screen));

/** For a sheet, a dialog or a full-screen overlay. */
export function useOverlayTapCapture(kind: OverlayKind, name?: string) {
  const key = overlayKey(kind, name);
  // The surface remembers the touch in progress, so it must outlive a render.
  return useMemo(() => createTapSurface(() => overlayTapScreen(key, tapCtx.screen)), [key]);
}

/** Nobody signed in needs no consent; a member's own setting decides for them. */
const tapsAllowed = (status: 'unknown' | 'signedIn' | 'signedOut', setting?: boolean): boolean =>
  status === 'signedOut' || setting === true;

function allowTaps(allowed: boolean): void {
  if (tapCtx.allowed && !allowed) dropQueued('ui_tap');
  tapCtx.allowed = allowed;
}

/** Keeps screen, theme and consent of the taps up to date; mounted once. */
export function useTapContext(dark: boolean): void {
  const screen = routeKey(useSegments());
  const status = useSession((session) => session.status);
  const signedIn = status === 'signedIn';
  const { data } = useQuery({ ...privacyQuery, staleTime: 900_000, enabled: signedIn });
  const setting = signedIn ? data?.usageAnalytics : undefined;

  useEffect(() => {
    tapCtx.screen = screen;
  }, [screen]);

  useEffect(() => {
    tapCtx.theme = dark ? 'dark' : 'light';
  }, [dark]);

  // Nothing is sent under another session: taps not at all, the rest before the next member is here.
  useEffect(
    () => () => {
      dropQueued('ui_tap');
      void sendQueued();
    },
    [signedIn],
  );

  useEffect(() => {
    if (setting !== undefined) accountCache.set(SETTING, setting);
    allowTaps(tapsAllowed(status, setting ?? accountCache.getBoolean(SETTING)));
  }, [status, setting]);
}
