import { queryOptions } from '@tanstack/react-query';

import { confirmed } from './confirmed';
import { http } from './http';
import { keepAnswer } from './keep-answer';
import { useMemberQuery } from './member-query';
import { keys } from './query-keys';
import type { City, LocationCheck, MyLocation } from './wire/location';

const keep = (write: () => Promise<MyLocation>) => keepAnswer(keys.location.mine, write);

export const locationApi = {
  /** Refused with "location_sharing_off" while the member shares no location. */
  update: (lat: number, lng: number, accuracy: number | null) =>
    keep(() => http.post<MyLocation>('/location', { lat, lng, accuracy: accuracy ?? undefined })),
  /** Whether the position lies in the city that the service holds for the member. */
  check: (lat: number, lng: number) => http.post<LocationCheck>('/location/check', { lat, lng }),
  setCity: (cityId: number) =>
    keep(() =>
      confirmed(
        http.put<MyLocation>('/location/city', { cityId }),
        locationApi.mine,
        (mine) => mine.source === 'city' && mine.cityId === cityId,
      ),
    ),
  cities: () => http.get<City[]>('/location/cities'),
  searchCities: (q: string, signal?: AbortSignal) =>
    http.get<City[]>('/location/cities', { query: { q }, signal }),
  mine: () => http.get<MyLocation>('/location/me'),
};

export const myLocationQuery = queryOptions({ queryKey: keys.location.mine, queryFn: locationApi.mine });

export const useMyLocation = () => useMemberQuery(myLocationQuery);
