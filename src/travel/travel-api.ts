import { queryOptions } from '@tanstack/react-query';

import { confirmed } from '@/core/confirmed';
import { http } from '@/core/http';
import { keepAnswer } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { askOn } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { Travel } from '@/core/wire/location';

import { lookAgainIn } from './trips';

const keep = (write: () => Promise<Travel | null>) => keepAnswer(keys.travel, write);

export const travelApi = {
  /** Null without a trip. */
  get: () => http.find<Travel>('/travel'),
  start: (cityId: number, days: number) =>
    keep(() =>
      confirmed(
        http.put<Travel>('/travel', { cityId, days }),
        travelApi.get,
        (trip) => trip?.cityId === cityId,
      ),
    ),
  stop: () =>
    keep(() =>
      confirmed(
        http.tell('DELETE', '/travel').then(() => null),
        travelApi.get,
        (trip) => trip === null,
      ),
    ),
};

export const travelQuery = queryOptions({
  queryKey: keys.travel,
  queryFn: travelApi.get,
  staleTime: 60_000,
  refetchInterval: (query) => {
    const trip = query.state.data;
    return trip !== undefined && (askOn(query) || (trip !== null && lookAgainIn(trip)));
  },
});

export const useTravel = () => useMemberQuery(travelQuery);
