import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { askOn } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serverRecord } from '@/core/server-record';
import type { Travel } from '@/core/wire/location';

import { lookAgainIn } from './trips';

/** Null without a trip. */
const travel = serverRecord(keys.travel, () => http.find<Travel>('/travel'));

export const travelApi = {
  start: (cityId: number, days: number) =>
    travel.write(
      () => http.put<Travel>('/travel', { cityId, days }),
      (trip) => trip?.cityId === cityId,
    ),
  stop: () =>
    travel.write(
      () => http.tell('DELETE', '/travel').then(() => null),
      (trip) => trip === null,
    ),
};

export const travelQuery = queryOptions({
  ...travel.query,
  staleTime: 60_000,
  refetchInterval: (query) => {
    const trip = query.state.data;
    return trip !== undefined && (askOn(query) || (trip !== null && lookAgainIn(trip)));
  },
});

export const useTravel = () => useMemberQuery(travelQuery);
