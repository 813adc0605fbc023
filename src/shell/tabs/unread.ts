import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';

import { useNoticeDots } from '../features';

const unreadQuery = queryOptions({
  queryKey: keys.chat.unread,
  queryFn: () => http.get<{ total: number }>('/chat/unread'),
  staleTime: 60_000,
});

export function useChatUnread(): boolean {
  const { data } = useMemberQuery(unreadQuery);
  return (data?.total ?? 0) > 0;
}

export const useNotificationsUnread = (): boolean => Boolean(useNoticeDots().data?.paths.length);
