import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { City, LocationCheck, MyLocation } from '@/core/wire/location';

const keep = (mine: MyLocation): MyLocation => {
  queryClient.setQueryData<MyLocation>(keys.location.mine, mine);
  return mine;
};

export const locationApi = {
  /** Refused with "location_sharing_off" while the member shares no location. */
  update: (lat: number, lng: number, accuracy: number | null) =>
    http.post<MyLocation>('/location', { lat, lng, accuracy: accuracy ?? undefined }).then(keep),
  /** Whether the position lies in the city that the service holds for the member. */
  check: (lat: number, lng: number) => http.post<LocationCheck>('/location/check', { lat, lng }),
  setCity: (cityId: number) => http.put<MyLocation>('/location/city', { cityId }).then(keep),
  cities: () => http.get<City[]>('/location/cities'),
  searchCities: (q: string, signal?: AbortSignal) =>
    http.get<City[]>('/location/cities', { query: { q }, signal }),
  mine: () => http.get<MyLocation>('/location/me'),
};

export const myLocationQuery = queryOptions({ queryKey: keys.location.mine, queryFn: locationApi.mine });

export const useMyLocation = () => useMemberQuery(myLocationQuery);
