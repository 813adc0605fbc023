import { queryClient } from '@/core/query-client';
import type { AppNotification } from '@/core/wire/notices';

import { dotsQuery, listQuery, notificationsApi } from './notifications-api';

const editList = (edit: (rows: AppNotification[]) => AppNotification[]) =>
  queryClient.setQueryData(listQuery.queryKey, (rows) => rows && edit(rows));

const refreshDots = () => void queryClient.invalidateQueries({ queryKey: dotsQuery.queryKey });

/** A read of the list that is under way doesn't know of the write, and would undo what was shown of it. */
async function aheadOfList(write: Promise<unknown>): Promise<void> {
  const { queryKey } = listQuery;
  const overtaken = queryClient.isFetching({ queryKey });
  await write;
  if (overtaken) void queryClient.invalidateQueries({ queryKey });
}

export async function markRowRead(id: string): Promise<void> {
  editList((rows) => rows.map((row) => (row.id === id ? { ...row, read: true } : row)));
  await aheadOfList(notificationsApi.read(id));
}

/** Nothing is taken back after a failure: the new dots bring back what the service hasn't resolved. */
export async function resolveNotices(ids: string[]): Promise<void> {
  if (!ids.length) return;
  const now = new Date().toISOString();
  queryClient.setQueryData(
    dotsQuery.queryKey,
    (dots) => dots && { paths: dots.paths.filter(({ id }) => !ids.includes(id)) },
  );
  editList((rows) =>
    rows.map((row) =>
      ids.includes(row.id) ? { ...row, read: true, resolvedAt: row.resolvedAt ?? now } : row,
    ),
  );
  await aheadOfList(Promise.all(ids.map(notificationsApi.resolve))).finally(refreshDots);
}

/** A failure puts back this row alone: others may have come or gone meanwhile. */
export async function dismissRow(id: string): Promise<void> {
  const list = queryClient.getQueryData(listQuery.queryKey) ?? [];
  const index = list.findIndex((row) => row.id === id);
  const others = (rows: AppNotification[]) => rows.filter((row) => row.id !== id);
  editList(others);
  try {
    await aheadOfList(notificationsApi.dismiss(id));
    // A read that was answered meanwhile has brought it back.
    editList(others);
  } catch (error) {
    if (index >= 0) editList((rows) => [...others(rows), list[index]].sort(newestFirst));
    throw error;
  } finally {
    refreshDots();
  }
}

const newestFirst = (a: AppNotification, b: AppNotification) =>
  Date.parse(b.createdAt) - Date.parse(a.createdAt);
