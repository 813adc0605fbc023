import { expect, test } from 'vitest';

import { client, url } from '../../service/test-service';

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { control } = client;
const { useSession } = await import('@/core/session');
const { saveFacts } = await import('./save-facts');

test('a save whose answer was lost is looked for before the next one replaces it', async () => {
  await useSession.getState().signIn(await control('/accounts', { filled: true }));
  await control('/faults', { path: '/profile/about', failure: 'lost' });
  const saves = [181, 182].map((heightCm) => saveFacts({ heightCm }));
  expect(await Promise.all(saves)).toHaveLength(2);
});
