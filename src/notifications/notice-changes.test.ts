import { QueryObserver } from '@tanstack/react-query';
import { afterAll, expect, test } from 'vitest';

import { gate, startTestService } from '@/core/test-service';
import type { AppNotification } from '@/core/wire/notices';

const service = await startTestService();
afterAll(service.stop);
const { queryClient } = await import('@/core/query-client');
const { dismissRow, markRowRead } = await import('./notice-changes');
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

test('a read of the list that left before a row was opened does not make it unread again', async () => {
  const slow = gate();
  let reads = 0;
  service.answer(({ path }) => {
    if (path.endsWith('/read')) return { status: 204 };
    if (reads++) return { status: 200, body: [{ ...row(1), read: true }] };
    return slow.passed.then(() => ({ status: 200, body: [row(1)] }));
  });
  queryClient.setQueryData(listQuery.queryKey, [row(1)]);
  const centre = new QueryObserver(queryClient, { ...listQuery, staleTime: 0 });
  const leave = centre.subscribe(() => {});
  await expect.poll(() => reads).toBe(1);

  await markRowRead('n1');
  slow.open();

  await expect.poll(() => queryClient.isFetching()).toBe(0);
  expect(centre.getCurrentResult().data).toMatchObject([{ read: true }]);
  leave();
});
