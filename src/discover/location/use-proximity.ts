import { useIsFocused, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';

import { track } from '@/core/telemetry/analytics';
import type { DeckBasis } from '@/core/wire/discover';
import type { City } from '@/core/wire/location';
import { onAppPhase } from '@/platform/lifecycle';
import { openAppSettings } from '@/platform/open';
import { getPermission, requestPermission, type PermissionState } from '@/shell/permissions/adapter';

import type { LocationFix } from '@/shell/location/device-fix';
import { locationApi } from '@/shell/location/location-api';
import { locationAsked, markLocationAsked } from '@/shell/location/location-asked';
import { maybeAskPrecise, REFRESH_MS, refreshLocation } from '@/shell/location/location-refresh';
import { useLocationSharing } from './location-sharing';

export type FeedBanner = 'travel' | 'moved' | 'off' | 'stale';

/** What the feed has to say about the place it is sorted by. */
export function feedBanner(
  source: DeckBasis['source'] | undefined,
  moved: boolean,
  stale = false,
): FeedBanner | null {
  if (source === 'travel') return 'travel';
  if (moved) return 'moved';
  if (source === 'city') return 'off';
  return source === 'device' && stale ? 'stale' : null;
}

/** Whether a deck on this basis gains from the position just sent. */
const isOutdated = (basis: DeckBasis | undefined) =>
  basis?.source === 'device' ? basis.stale : basis?.source !== 'travel';

/**
 * Keeps the member's position fresh while Discover is there. `changed` is called whenever the deck
 * has to be loaded again; `basis` is what the present one was sorted by.
 */
export function useProximity(basis: DeckBasis | undefined, changed: () => void) {
  const router = useRouter();
  const focused = useIsFocused();
  const sharing = useLocationSharing();
  const [open, setOpen] = useState<'sheet' | 'picker' | null>(null);
  const [moved, setMoved] = useState<LocationFix | null>(null);

  const refresh = async (force = false) => {
    const result = await refreshLocation({ sharing, force });
    if (result.kind === 'moved') setMoved(result.fix);
    // Back home, the place left behind must not be offered any more.
    if (result.kind === 'updated') setMoved(null);
    if (result.kind === 'revoked' || (result.kind === 'updated' && isOutdated(basis))) changed();
  };

  const arrive = useEffectEvent(async ({ status }: PermissionState) => {
    if (status === 'undetermined' && !locationAsked()) {
      markLocationAsked();
      setOpen('sheet');
      return;
    }
    if (status === 'granted' && sharing) await maybeAskPrecise();
    await refresh();
  });
  useEffect(() => {
    if (!focused) return;
    let left = false;
    void getPermission('location').then((permission) => {
      if (!left) void arrive(permission);
    });
    return () => {
      left = true;
    };
  }, [focused]);

  const refreshInTime = useEffectEvent(() => void refresh());
  useEffect(() => {
    const timer = setInterval(() => refreshInTime(), REFRESH_MS);
    const stop = onAppPhase((phase) => {
      if (phase === 'active') refreshInTime();
    });
    return () => {
      clearInterval(timer);
      stop();
    };
  }, []);

  const close = () => setOpen(null);

  const turnOn = async () => {
    const { status } = await getPermission('location');
    if (status === 'undetermined') setOpen('sheet');
    else if (status === 'denied') await openAppSettings().catch(() => {});
    else if (sharing) await refresh(true);
    else router.push('/settings/location');
  };

  return {
    banner: feedBanner(basis?.source, moved !== null, basis?.stale),
    sheetOpen: open === 'sheet',
    pickerOpen: open === 'picker',
    closeSheet: close,
    closePicker: close,
    typeCity: () => setOpen('picker'),

    async allow() {
      close();
      const { status } = await requestPermission('location');
      track('location_permission_result');
      track('location_prompt', { result: status === 'granted' ? 'approximate' : 'denied' });
      if (status === 'granted') await refresh(true);
    },

    async pickCity(city: Pick<City, 'id'>) {
      close();
      try {
        await locationApi.setCity(city.id);
      } catch {
        return;
      }
      track('location_prompt', { result: 'typed_city' });
      changed();
    },

    async acceptMove() {
      if (!moved) return;
      setMoved(null);
      try {
        await locationApi.update(moved.lat, moved.lng, moved.accuracy);
      } catch {
        // Offered again: the answer was yes.
        return setMoved(moved);
      }
      changed();
    },

    turnOn,
    refreshNow: turnOn,
  };
}
