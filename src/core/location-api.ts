import { http } from './http';
import { useMemberQuery } from './member-query';
import { keys } from './query-keys';
import { serverRecord } from './server-record';
import type { City, LocationCheck, MyLocation } from './wire/location';

const mine = serverRecord(keys.location.mine, () => http.get<MyLocation>('/location/me'));

export const locationApi = {
  /** Refused with "location_sharing_off" while the member shares no location. */
  update: (lat: number, lng: number, accuracy: number | null) =>
    mine.write(() => http.post<MyLocation>('/location', { lat, lng, accuracy: accuracy ?? undefined })),
  /** Whether the position lies in the city that the service holds for the member. */
  check: (lat: number, lng: number) => http.post<LocationCheck>('/location/check', { lat, lng }),
  setCity: (cityId: number) =>
    mine.write(
      () => http.put<MyLocation>('/location/city', { cityId }),
      (now) => now.source === 'city' && now.cityId === cityId,
    ),
  cities: () => http.get<City[]>('/location/cities'),
  searchCities: (q: string, signal?: AbortSignal) =>
    http.get<City[]>('/location/cities', { query: { q }, signal }),
};

export const myLocationQuery = mine.query;

export const useMyLocation = () => useMemberQuery(myLocationQuery);
