import { beforeEach, expect, test, vi } from 'vitest';

import type { MyLocation } from '@/core/wire/location';

import { client, url } from '../../../service/test-service';

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { control } = client;
const { sim } = await import('@/platform/sim');
const { OutlivedError } = await import('@/core/errors');
const { useSession } = await import('@/core/session');
const { useFeed } = await import('@/core/deck/feed-store');
const { privacyQuery } = await import('@/core/privacy-query');
const { setReplaceScreen } = await import('@/core/system');
const { queryClient } = await import('@/core/query-client');
const { http } = await import('@/core/http');
const { locationApi } = await import('@/core/location-api');
const { fixClock } = await import('@/shell/location/location-refresh');
const { refreshPlace } = await import('@/shell/location/member-place');
const { useMovedFix } = await import('@/shell/location/moved-fix');
const { chooseCity, shareLocation } = await import('./location-sharing');

const TEHRAN = { lat: 35.69, lng: 51.42, accuracy: 150 };
const MASHHAD_ID = 18;

const decks = () => useFeed.getState().generation;
const isShared = () => queryClient.getQueryData(privacyQuery.queryKey)?.approximateLocation;
const here = async () => {
  const { source, cityNameEn } = await http.get<MyLocation>('/location/me');
  return `${source} ${cityNameEn}`;
};

beforeEach(async () => {
  await useSession.getState().signIn(await control('/accounts', { cityId: 1, verified: true }));
  queryClient.clear();
  fixClock.last = 0;
  sim.permissions = { location: { status: 'granted' } };
  sim.location = TEHRAN;
  await queryClient.fetchQuery(privacyQuery);
});

test('the tabs follow a switch whose answer was lost, not one that the service never heard of', async () => {
  const before = decks();
  await control('/faults', { path: '/settings/privacy', method: 'PATCH', status: 503 });
  await expect(shareLocation(false)).rejects.toMatchObject({ status: 503 });
  expect([decks(), isShared()]).toEqual([before, true]);

  await control('/faults', { path: '/settings/privacy', method: 'PATCH', failure: 'lost' });
  await shareLocation(false);
  expect([decks(), isShared()]).toEqual([before + 1, false]);
});

test('a chosen city holds until the phone’s position is turned on again', async () => {
  await refreshPlace(true);
  expect(await here()).toBe('device Tehran');
  await chooseCity(MASHHAD_ID);
  await refreshPlace(true);
  expect([await here(), isShared(), useMovedFix.getState().fix]).toEqual(['city Mashhad', false, null]);

  await shareLocation(true);
  expect([isShared(), useMovedFix.getState().fix]).toEqual([true, TEHRAN]);
});

test('a position found before the member chose a city does not take its place', async () => {
  vi.spyOn(locationApi, 'check').mockImplementationOnce(async () => {
    await chooseCity(MASHHAD_ID);
    return { sameCity: true, cityName: null, cityNameEn: null };
  });
  await refreshPlace();
  expect(await here()).toBe('city Mashhad');
});

test('a city is chosen although the answer was lost, not when the service had not heard', async () => {
  await control('/faults', { path: '/location/city', failure: 'lost' });
  await chooseCity(MASHHAD_ID);
  expect(await here()).toBe('city Mashhad');
  await control('/faults', { path: '/location/city', status: 503 });
  await expect(chooseCity(1)).rejects.toMatchObject({ status: 503 });
});

test('a city that isn’t taken leaves the phone’s position on', async () => {
  await refreshPlace(true);
  await control('/faults', { path: '/location/city', status: 422, code: 'city_not_found' });
  await expect(chooseCity(MASHHAD_ID)).rejects.toMatchObject({ status: 422 });
  expect([await here(), isShared()]).toEqual(['device Tehran', true]);
});

test('whoever leaves while a lost choice is looked for hears of no failure', async () => {
  await control('/faults', { path: '/location/city', failure: 'lost' });
  await control('/faults', { path: '/location/me', delayMs: 400 });
  const get = vi.spyOn(http, 'get');
  const choosing = chooseCity(MASHHAD_ID);
  await vi.waitFor(() => expect(get).toHaveBeenCalledWith('/location/me'));
  await Promise.all([
    expect(choosing).rejects.toBeInstanceOf(OutlivedError),
    useSession.getState().signOut(),
  ]);
});

test('a choice that outlives its member is not looked for, which would end the next sign-in', async () => {
  const toStart = vi.fn();
  setReplaceScreen(toStart);
  await control('/faults', { path: '/location/city', delayMs: 300 });
  const choosing = chooseCity(MASHHAD_ID);
  await useSession.getState().signOut();
  await expect(choosing).rejects.toThrow();
  expect(toStart).not.toHaveBeenCalled();
});
