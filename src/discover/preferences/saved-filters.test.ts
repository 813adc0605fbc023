import { beforeEach, expect, test } from 'vitest';

import { client, url } from '../../../service/test-service';

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { queryClient } = await import('@/core/query-client');
const { useSession } = await import('@/core/session');
const { filtersApi } = await import('@/profile-setup/filters-api');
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
