import { queryOptions } from '@tanstack/react-query';

import { confirmed } from '@/core/confirmed';
import { http } from '@/core/http';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { AppNotification, NoticeDots } from '@/core/wire/notices';

export const notificationsApi = {
  list: () => http.get<AppNotification[]>('/notifications'),
  dots: () => http.get<NoticeDots>('/notifications/dots'),
  read: (id: string) => http.tell('POST', path`/notifications/${id}/read`),
  resolve: (id: string) => http.tell('POST', path`/notifications/${id}/resolve`),
  destinationFailed: (id: string, reason: string) =>
    http.tell('POST', path`/notifications/${id}/destination-failed`, { reason }),
  dismiss: (id: string) =>
    confirmed(
      http.tell('DELETE', path`/notifications/${id}`),
      notificationsApi.list,
      (rows) => !rows.some((row) => row.id === id),
    ),
};

export const listQuery = queryOptions({ queryKey: keys.notifications.list, queryFn: notificationsApi.list });

export const dotsQuery = queryOptions({
  queryKey: keys.notifications.dots,
  queryFn: notificationsApi.dots,
  staleTime: 60_000,
});

export const refreshNotices = (): void =>
  void queryClient.invalidateQueries({ queryKey: keys.notifications.all });

/** Nothing waits for it, and nobody hears of its failure. */
export function reportDestinationFailed(id: string, reason: string): void {
  notificationsApi.destinationFailed(id, reason).catch(() => {});
}
