import { beforeEach, expect, test } from 'vitest';

import { client, url } from '../../../service/test-service';

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { control } = client;
const { useSession } = await import('@/core/session');
const { useFeed } = await import('@/core/deck/feed-store');
const { privacyQuery } = await import('@/core/privacy-query');
const { queryClient } = await import('@/core/query-client');
const { shareLocation } = await import('./share-location');

const decks = () => useFeed.getState().generation;
const isShared = () => queryClient.getQueryData(privacyQuery.queryKey)?.approximateLocation;

beforeEach(async () => {
  await useSession.getState().signIn(await control('/accounts', { cityId: 1, verified: true }));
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
