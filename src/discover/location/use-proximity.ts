import { useRouter } from 'expo-router';
import { useState } from 'react';

import { useFeed } from '@/core/deck/feed-store';
import { track } from '@/core/telemetry/analytics';
import type { DeckBasis } from '@/core/wire/discover';
import type { City } from '@/core/wire/location';
import { openAppSettings } from '@/platform/open';
import { acceptMove, comeHere, refreshPlace } from '@/shell/location/member-place';
import { useMovedFix } from '@/shell/location/moved-fix';
import { useLocationLoop } from '@/shell/location/use-location-loop';
import { getPermission, requestPermission } from '@/shell/permissions/adapter';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { chooseCity, shareLocation, useLocationSharing } from './location-sharing';

export type FeedBanner = 'travel' | 'moved' | 'off' | 'stale';

/** What the feed has to say about the place it is sorted by. */
function feedBanner(
  source: DeckBasis['source'] | undefined,
  moved: boolean,
  stale = false,
): FeedBanner | null {
  if (source === 'travel') return 'travel';
  if (moved) return 'moved';
  if (source === 'city') return 'off';
  return source === 'device' && stale ? 'stale' : null;
}

/** Discover's side of the member's place: its banner, its question and its city picker. */
export function useProximity() {
  const router = useRouter();
  const showError = useApiErrorToast();
  const sharing = useLocationSharing();
  const basis = useFeed((feed) => feed.basis);
  const moved = useMovedFix(({ fix }) => fix !== null);
  const [open, setOpen] = useState<'sheet' | 'picker' | null>(null);
  useLocationLoop(() => setOpen('sheet'));

  const close = () => setOpen(null);

  const pickCity = async (city: Pick<City, 'id'>): Promise<void> => {
    close();
    try {
      await chooseCity(city.id);
    } catch (error) {
      return showError(error, () => void pickCity(city));
    }
    track('location_prompt', { result: 'typed_city' });
  };

  const followPhone = async (follow: () => Promise<unknown>) => {
    const { status } = await getPermission('location');
    if (status === 'undetermined') setOpen('sheet');
    else if (status === 'denied') await openAppSettings().catch(() => {});
    else if (sharing) await follow();
    else router.push('/settings/location');
  };

  return {
    banner: feedBanner(basis?.source, moved, basis?.stale),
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
      if (status === 'granted') await shareLocation(true).catch(() => {});
    },

    pickCity,

    acceptMove,
    turnOn: () => followPhone(() => refreshPlace(true)),
    refreshNow: () => followPhone(comeHere),
  };
}
