import { beforeEach, expect, test } from 'vitest';

import { client, url } from '../../../service/test-service';

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { control } = client;
const { sim } = await import('@/platform/sim');
const { useSession } = await import('@/core/session');
const { queryClient } = await import('@/core/query-client');
const { locationApi } = await import('./location-api');
const { fixClock, refreshLocation, REFRESH_MS } = await import('./location-refresh');

// Rough, or the phone would reuse them in the next test.
const TEHRAN = { lat: 35.69, lng: 51.42, accuracy: 150 };
const MASHHAD = { lat: 36.32, lng: 59.57, accuracy: 400 };
const MASHHAD_ID = 18;

const phone = (status: 'granted' | 'denied' | 'undetermined', place: typeof TEHRAN | null = TEHRAN) => {
  sim.permissions = { location: { status } };
  sim.location = place;
};
const here = async () => {
  const { source, cityId } = await locationApi.mine();
  return `${source} ${cityId}`;
};

beforeEach(async () => {
  await useSession.getState().signIn(await control('/accounts', { cityId: 1 }));
  queryClient.clear();
  fixClock.last = 0;
});

test('two triggers at once take one position, and the next one is half an hour later', async () => {
  phone('granted');
  const both = await Promise.all([refreshLocation({ sharing: true }), refreshLocation({ sharing: true })]);
  expect(both.map(({ kind }) => kind).sort()).toEqual(['unchanged', 'updated']);
  expect(await here()).toBe('device 1');
  fixClock.last -= REFRESH_MS;
  expect(await refreshLocation({ sharing: true })).toEqual({ kind: 'updated' });
});

test('another city is told to nobody before the member agrees', async () => {
  phone('granted', MASHHAD);
  expect(await refreshLocation({ sharing: true })).toEqual({ kind: 'moved', fix: MASHHAD });
  expect(await here()).toBe('city 1');
});

test('where nothing may be taken the clock waits for a time when it may', async () => {
  phone('undetermined');
  expect(await refreshLocation({ sharing: true })).toEqual({ kind: 'off' });
  phone('granted');
  expect(await refreshLocation({ sharing: false })).toEqual({ kind: 'off' });
  expect(await refreshLocation({ sharing: true })).toEqual({ kind: 'updated' });
});

test.each([
  ['denied', 'revoked', `city ${MASHHAD_ID}`],
  ['undetermined', 'off', `device ${MASHHAD_ID}`],
] as const)('a position found before, the permission now %s: %s', async (status, kind, place) => {
  await locationApi.update(MASHHAD.lat, MASHHAD.lng, null);
  phone(status);
  expect(await refreshLocation({ sharing: true })).toEqual({ kind });
  expect(await here()).toBe(place);
});
