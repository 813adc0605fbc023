import { router, useNavigation } from 'expo-router';

import { track } from '@/core/telemetry/analytics';
import type { NearbyPage } from '@/core/wire/nearby';
import { shareLocation } from '@/discover/location/location-sharing';
import { acceptMove, comeHere } from '@/shell/location/member-place';
import { useMovedFix } from '@/shell/location/moved-fix';
import { useLocationLoop } from '@/shell/location/use-location-loop';
import { ask } from '@/shell/permissions/ask';

async function askFirst(): Promise<void> {
  const granted = (await ask('location')) === 'granted';
  track('location_prompt', { result: granted ? 'approximate' : 'denied' });
  if (granted) await shareLocation(true).catch(() => {});
}

/** Keeps the member's place fresh, and says when it isn't; `act` does something about it. */
export function useNearbyLocation(page: NearbyPage | undefined) {
  useLocationLoop(askFirst);
  const navigation = useNavigation();
  async function refreshNow(): Promise<void> {
    const placed = await comeHere();
    if (!placed && navigation.isFocused()) router.push('/settings/location');
  }

  const moved = useMovedFix(({ fix }) => fix !== null);
  const stale = page?.mode === 'bands' && page.stale;
  return { banner: moved ? 'moved' : stale ? 'stale' : null, act: moved ? acceptMove : refreshNow } as const;
}
