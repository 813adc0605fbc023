import { useState } from 'react';

import { useMyLocation } from '@/core/location-api';
import type { NearbyPage } from '@/core/wire/nearby';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';

import type { Box } from './map-model';
import { useNearby } from './nearby-queries';
import { mapReserve } from './page-state';

/** In a low window, as beside another app, the sheet covers the whole map. The people in it are asked for with one. */
const LEAST = 100;

/** The newest page, and the box that the sheet leaves to the map in an area of this size. */
export function useNearbyPage(area: Box) {
  const [{ page, at }, setNewest] = useState<{ page?: NearbyPage; at: number }>({ at: 0 });
  const own = useMyLocation().data;
  const manual = page ? page.mode === 'manual_city' : own !== undefined && own.source !== 'device';

  // By the page that came last, not by one still shown, or each size would ask for the next.
  const reserve = mapReserve(own !== undefined && own.source !== 'device', page);
  const box = { width: area.width, height: area.height && Math.max(LEAST, area.height - reserve) };
  const query = useNearby(box.width, box.height);

  // Another size brings another page, perhaps an older one from the cache: until it has been read, this one stays.
  const read = !page || (query.isSuccess && query.isFetchedAfterMount);
  if (query.data && query.dataUpdatedAt !== at && read) {
    setNewest({ page: query.data, at: query.dataUpdatedAt });
  }

  const state = useFirstLoad({ ...query, data: page });
  return {
    page,
    at,
    box,
    own,
    manual,
    view: firstLoadView(state, true),
    failed: query.isError,
    error: query.error,
    refetch: () => void query.refetch(),
  };
}
