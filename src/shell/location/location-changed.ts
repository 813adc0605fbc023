import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { useFeed } from '@/core/deck/feed-store';

/** The member is somewhere else now: both tabs that go by their place start anew. */
export function locationChanged(): void {
  void queryClient.invalidateQueries({ queryKey: keys.discover.nearbyAll });
  void useFeed.getState().load();
}
