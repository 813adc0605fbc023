import { confirmed } from '@/core/confirmed';
import { keepAnswer } from '@/core/keep-answer';
import { locationApi } from '@/core/location-api';
import { privacyQuery } from '@/core/privacy-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { safetyApi, usePrivacy } from '@/safety/safety-api';
import { writePrivacy } from '@/safety/switch-writers';
import { locationChanged } from '@/shell/location/location-changed';
import { fixClock, isSharing } from '@/shell/location/location-refresh';
import { refreshPlace } from '@/shell/location/member-place';
import { holdMovedFix } from '@/shell/location/moved-fix';

/** Whether the phone's position is used, as a band. On until the service has said otherwise. */
export const useLocationSharing = (): boolean => usePrivacy().data?.approximateLocation !== false;

const becomes = (on: boolean, write: Promise<unknown>) =>
  confirmed(write, isSharing, (sharing) => sharing === on);

/** A position that the phone has found, or is still looking for, no longer counts. */
function dropFix(): void {
  fixClock.last = Date.now();
  holdMovedFix(null);
}

/** Turns the use of the phone's position on or off. The service forgets the last one, and the city stays. */
export async function shareLocation(on: boolean): Promise<void> {
  if (!on) dropFix();
  if (queryClient.getQueryData(privacyQuery.queryKey)?.approximateLocation !== on) {
    await becomes(on, writePrivacy({ name: 'approximateLocation', value: on }));
  }
  if (on) return void (await refreshPlace(true));
  void queryClient.invalidateQueries({ queryKey: keys.location.mine });
  locationChanged();
}

/**
 * The member's own choice, which holds until they turn the phone's position on again. The city goes first: one that
 * isn't taken leaves everything as it was.
 */
export async function chooseCity(cityId: number): Promise<void> {
  dropFix();
  await locationApi.setCity(cityId);
  locationChanged();
  const noSharing = () => safetyApi.patchPrivacy({ approximateLocation: false });
  await becomes(false, keepAnswer(keys.settings.privacy, noSharing));
}
