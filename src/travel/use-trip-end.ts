import { useEffect } from 'react';

import { useFeed } from '@/core/deck/feed-store';
import { useMemberQuery } from '@/core/member-query';

import { travelQuery } from './travel-api';

/** However a trip ends, by the member or by itself: Discover starts anew at home. */
export function useTripEnd(): void {
  const away = useFeed(({ basis }) => basis?.source === 'travel');
  // Always read anew: the deck may know of a trip that began on another phone.
  const { data: trip, isFetching } = useMemberQuery({ ...travelQuery, enabled: away, staleTime: 0 });
  const over = away && trip === null && !isFetching;
  useEffect(() => {
    if (over) void useFeed.getState().load();
  }, [over]);
}
