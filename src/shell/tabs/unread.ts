import { queryOptions, useQuery } from '@tanstack/react-query';

import { http } from '@/core/http';
import { keys } from '@/core/query-keys';
import { useSession } from '@/core/session';

import { useNoticeDots } from '../features';

const unreadQuery = queryOptions({
  queryKey: keys.chat.unread,
  queryFn: () => http.get<{ total: number }>('/chat/unread'),
  staleTime: 60_000,
});

export function useChatUnread(): boolean {
  const enabled = useSession((s) => s.status === 'signedIn');
  const { data } = useQuery({ ...unreadQuery, enabled });
  return (data?.total ?? 0) > 0;
}

export const useNotificationsUnread = (): boolean => Boolean(useNoticeDots().data?.paths.length);
