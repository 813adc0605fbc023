import { beforeEach, expect, test } from 'vitest';

import type { MyLocation } from '@/core/wire/location';

import { client, url } from '../../../service/test-service';

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { control } = client;
const { sim } = await import('@/platform/sim');
const { useSession } = await import('@/core/session');
const { useFeed } = await import('@/core/deck/feed-store');
const { queryClient } = await import('@/core/query-client');
const { http } = await import('@/core/http');
const { REFRESH_MS, fixClock } = await import('./location-refresh');
const { acceptMove, comeHere, refreshPlace } = await import('./member-place');
const { useMovedFix } = await import('./moved-fix');

const TEHRAN = { lat: 35.69, lng: 51.42, accuracy: 150 };
const MASHHAD = { lat: 36.32, lng: 59.57, accuracy: 400 };

const feed = useFeed.getState;
const moved = () => useMovedFix.getState().fix;
const here = async () => {
  const { source, cityNameEn } = await http.get<MyLocation>('/location/me');
  return `${source} ${cityNameEn}`;
};
/** Half an hour later. */
const refreshAt = (place: typeof TEHRAN) => {
  sim.location = place;
  fixClock.last -= REFRESH_MS;
  return refreshPlace();
};

beforeEach(async () => {
  await useSession.getState().signIn(await control('/accounts', { cityId: 1, verified: true }));
  queryClient.clear();
  fixClock.last = 0;
  sim.permissions = { location: { status: 'granted' } };
  await feed().load();
});

test('the deck is loaded anew for the first position, not for one like it half an hour later', async () => {
  const { generation } = feed();
  await refreshAt(TEHRAN);
  expect(feed().generation).toBe(generation + 1);
  await expect.poll(() => feed().basis?.source).toBe('device');
  await refreshAt(TEHRAN);
  expect(feed().generation).toBe(generation + 1);
});

test('a move is offered until the member is home again, and taken when they say so', async () => {
  await refreshAt(TEHRAN);
  await refreshAt(MASHHAD);
  expect([moved(), await here()]).toEqual([MASHHAD, 'device Tehran']);
  await refreshAt(TEHRAN);
  await acceptMove();
  expect([moved(), await here()]).toEqual([null, 'device Tehran']);

  await refreshAt(MASHHAD);
  await control('/faults', { path: '/location', method: 'POST', status: 500 });
  await acceptMove();
  expect(moved()).toEqual(MASHHAD);
  await acceptMove();
  expect([moved(), await here()]).toEqual([null, 'device Mashhad']);

  // Whoever asks for the newest position isn't asked back, not even for a moment.
  sim.location = TEHRAN;
  const drawn: unknown[] = [];
  const stop = useMovedFix.subscribe(() => queueMicrotask(() => drawn.push(moved())));
  await comeHere();
  stop();
  expect(drawn.filter(Boolean)).toEqual([]);
  expect([moved(), await here()]).toEqual([null, 'device Tehran']);
});
