import { beforeEach, expect, test, vi } from 'vitest';

import { client, url } from '../../../service/test-service';

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { queryClient } = await import('@/core/query-client');
const { useSession } = await import('@/core/session');
const { http } = await import('@/core/http');
const { useFeed } = await import('@/core/deck/feed-store');
const { filtersApi, filtersQuery } = await import('@/profile-setup/filters-api');
const { keptInput, keptSee, resetInput } = await import('./filters-model');

beforeEach(async () => {
  await useSession.getState().signIn(await client.control('/accounts', { gender: 'woman' }));
  queryClient.clear();
});

test('a reset before the filters were ever read keeps whom the member looks for', async () => {
  await filtersApi.save({ ageMin: 40, ageMax: 50, see: ['woman'] });
  queryClient.clear();
  await filtersApi.save((held, own) => resetInput(keptSee(held, own)));
  expect(await filtersApi.get()).toMatchObject({ ageMin: 24, ageMax: 34, see: ['woman'] });
});

test('further filters build on a save that is still on its way', async () => {
  await filtersApi.get();
  const first = filtersApi.save({ ageMin: 40, ageMax: 50, see: ['woman'] });
  await filtersApi.save((held, own) => ({ ...keptInput(held, own), heightMin: 170 }));
  await first;
  expect(await filtersApi.get()).toMatchObject({ ageMin: 40, see: ['woman'], heightMin: 170 });
});

test('the other phone’s filters bring a new deck, the member’s own don’t pass for them', async () => {
  const read = () => queryClient.fetchQuery({ ...filtersQuery, staleTime: 0 });
  const decks = () => useFeed.getState().generation;
  await Promise.all([read(), useFeed.getState().load()]);
  const before = decks();
  const { post } = http;
  let reading: Promise<unknown> | undefined;
  vi.spyOn(http, 'post').mockImplementationOnce(async (...request) => {
    const answer = await post(...request);
    reading = read();
    await new Promise((resolve) => setTimeout(resolve, 200));
    return answer as never;
  });
  await filtersApi.save({ ageMin: 40, ageMax: 50, see: ['woman'] });
  await reading;
  expect(decks()).toBe(before);

  await http.post('/filters', { ageMin: 30, ageMax: 50, see: ['woman'] });
  await read();
  expect(decks()).toBe(before + 1);
});

test('nor does their own save that overtakes a slow read', async () => {
  const read = () => queryClient.fetchQuery({ ...filtersQuery, staleTime: 0 });
  await Promise.all([read(), useFeed.getState().load()]);
  const before = useFeed.getState().generation;
  await client.control('/faults', { path: '/filters', method: 'GET', delayMs: 300 });
  const get = vi.spyOn(http, 'get');
  void read();
  await filtersApi.save({ ageMin: 40, ageMax: 50, see: ['woman'] });
  await get.mock.results[0]?.value;
  expect(useFeed.getState().generation).toBe(before);
});
