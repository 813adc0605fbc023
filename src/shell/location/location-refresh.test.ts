import { beforeEach, expect, test } from 'vitest';

import type { MyLocation } from '@/core/wire/location';

import { client, url } from '../../../service/test-service';

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { control } = client;
const { sim } = await import('@/platform/sim');
const { useSession } = await import('@/core/session');
const { queryClient } = await import('@/core/query-client');
const { keepAnswer } = await import('@/core/keep-answer');
const { keys } = await import('@/core/query-keys');
const { http } = await import('@/core/http');
const { locationApi } = await import('@/core/location-api');
const { fixClock, refreshLocation, REFRESH_MS } = await import('./location-refresh');

// Rough, or the phone would reuse them in the next test.
const TEHRAN = { lat: 35.69, lng: 51.42, accuracy: 150 };
const MASHHAD = { lat: 36.32, lng: 59.57, accuracy: 400 };
const MASHHAD_ID = 18;

const phone = (status: 'granted' | 'denied' | 'undetermined', place: typeof TEHRAN | null = TEHRAN) => {
  sim.permissions = { location: { status } };
  sim.location = place;
};
/** As the switch does, which shows the change at once. */
const share = (on: boolean) =>
  keepAnswer(keys.settings.privacy, () =>
    http.patch<object>('/settings/privacy', { approximateLocation: on }),
  );
const here = async () => {
  const { source, cityId } = await http.get<MyLocation>('/location/me');
  return `${source} ${cityId}`;
};

let memberId: string;

beforeEach(async () => {
  const account = await control('/accounts', { cityId: 1 });
  memberId = account.memberId;
  await useSession.getState().signIn(account);
  queryClient.clear();
  fixClock.last = 0;
});

test('two triggers at once take one position, and the next one is half an hour later', async () => {
  phone('granted');
  const both = await Promise.all([refreshLocation(), refreshLocation()]);
  expect(both.map(({ kind }) => kind).sort()).toEqual(['unchanged', 'updated']);
  expect(await here()).toBe('device 1');
  fixClock.last -= REFRESH_MS;
  expect(await refreshLocation()).toEqual({ kind: 'updated' });
});

test('another city is told to nobody before the member agrees', async () => {
  phone('granted', MASHHAD);
  expect(await refreshLocation()).toEqual({ kind: 'moved', fix: MASHHAD });
  expect(await here()).toBe('city 1');
});

test('where nothing may be taken the clock waits for a time when it may', async () => {
  phone('undetermined');
  expect(await refreshLocation()).toEqual({ kind: 'off' });
  phone('granted');
  await share(false);
  expect(await refreshLocation()).toEqual({ kind: 'off' });
  await share(true);
  expect(await refreshLocation()).toEqual({ kind: 'updated' });
});

test('a permission that was taken away counts at once when it is given back', async () => {
  for (const [status, kind] of [
    ['granted', 'updated'],
    ['denied', 'revoked'],
    ['granted', 'updated'],
  ] as const) {
    phone(status);
    expect(await refreshLocation()).toEqual({ kind });
  }
});

test('a member who stops sharing while the phone looks for them is not found', async () => {
  phone('granted');
  // With nothing known yet the phone is asked for a fresh position.
  const refresh = refreshLocation();
  await share(false);
  expect(await refresh).toEqual({ kind: 'unchanged' });
  expect(await here()).toBe('city 1');
  const checked = (await control('/arrivals?path=/location/check')) as { memberId: string }[];
  expect(checked.filter((check) => check.memberId === memberId)).toEqual([]);
});

test.each([
  ['denied', 'revoked', `city ${MASHHAD_ID}`],
  ['undetermined', 'off', `device ${MASHHAD_ID}`],
] as const)('a position found before, the permission now %s: %s', async (status, kind, place) => {
  await locationApi.update(MASHHAD.lat, MASHHAD.lng, null);
  phone(status);
  expect(await refreshLocation()).toEqual({ kind });
  expect(await here()).toBe(place);
});
