import { confirmed } from '@/core/confirmed';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { writePrivacy } from '@/safety/switch-writers';
import { locationChanged } from '@/shell/location/location-changed';
import { isSharing } from '@/shell/location/location-refresh';
import { refreshPlace } from '@/shell/location/member-place';
import { holdMovedFix } from '@/shell/location/moved-fix';

/** Turns the use of the phone's position on or off. The service forgets the last one, and the city stays. */
export async function shareLocation(on: boolean): Promise<void> {
  if (!on) holdMovedFix(null);
  await confirmed(
    writePrivacy({ name: 'approximateLocation', value: on }),
    isSharing,
    (sharing) => sharing === on,
  );
  if (on) return void (await refreshPlace(true));
  void queryClient.invalidateQueries({ queryKey: keys.location.mine });
  locationChanged();
}
