import { useFeed } from '@/core/deck/feed-store';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';

import { holdMovedFix } from './moved-fix';

export const refreshNearby = (): void =>
  void queryClient.invalidateQueries({ queryKey: keys.discover.nearbyAll });

/** The member is somewhere else now: both tabs that go by their place start anew. */
export function locationChanged(): void {
  holdMovedFix(null);
  refreshNearby();
  void useFeed.getState().load();
}
