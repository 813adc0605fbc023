import { mayHaveActed } from '@/core/errors';
import { http } from '@/core/http';
import { keepAnswer } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { askOn } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { Travel } from '@/core/wire/location';

import { lookAgainIn } from './trips';

const read = () => http.find<Travel>('/travel');

/** Without an answer the service may have heard it all the same: then the trip is as it was to be. */
const change = (write: () => Promise<Travel | null>, isDone: (trip: Travel | null) => boolean) =>
  keepAnswer(keys.travel, async () => {
    try {
      return await write();
    } catch (error) {
      const trip = mayHaveActed(error) ? await read().catch(() => undefined) : undefined;
      if (trip === undefined || !isDone(trip)) throw error;
      return trip;
    }
  });

export const travelApi = {
  /** Null without a trip. */
  get: read,
  start: (cityId: number, days: number) =>
    change(
      () => http.put<Travel>('/travel', { cityId, days }),
      (trip) => trip?.cityId === cityId,
    ),
  stop: () =>
    change(
      () => http.tell('DELETE', '/travel').then(() => null),
      (trip) => trip === null,
    ),
};

export const useTravel = () =>
  useMemberQuery({
    queryKey: keys.travel,
    queryFn: travelApi.get,
    staleTime: 60_000,
    refetchInterval: (query) => {
      const trip = query.state.data;
      return trip !== undefined && (askOn(query) || (trip !== null && lookAgainIn(trip)));
    },
  });
