import { afterAll, expect, test } from 'vitest';

import { gate, startTestService } from '@/core/test-service';
import type { AppNotification } from '@/core/wire/notices';

const service = await startTestService();
afterAll(service.stop);
const { queryClient } = await import('@/core/query-client');
const { dismissRow } = await import('./notice-changes');
const { listQuery } = await import('./notifications-api');

const row = (day: number): AppNotification => ({
  id: `n${day}`,
  kind: 'announcement',
  title: '',
  body: '',
  link: null,
  read: false,
  createdAt: `2025-04-0${day}T00:00:00Z`,
  payload: {},
});

test('a dismissal that fails brings back its own row in its place, and undoes nothing else', async () => {
  const refusal = gate();
  service.answer(({ path }) =>
    path.endsWith('n2') ? refusal.passed.then(() => ({ status: 500 })) : { status: 204 },
  );
  queryClient.setQueryData(listQuery.queryKey, [row(4), row(3), row(2), row(1)]);

  const failing = dismissRow('n2');
  await dismissRow('n4');
  queryClient.setQueryData(listQuery.queryKey, (rows = []) => [row(6), row(5), ...rows]);
  refusal.open();

  await expect(failing).rejects.toMatchObject({ status: 500 });
  expect(queryClient.getQueryData(listQuery.queryKey)).toEqual([6, 5, 3, 2, 1].map(row));
});
