import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';

const unreadQuery = queryOptions({
  queryKey: keys.chat.unread,
  queryFn: () => http.get<{ total: number }>('/chat/unread'),
  staleTime: 60_000,
});

export function useChatUnread(): boolean {
  const { data } = useMemberQuery(unreadQuery);
  return (data?.total ?? 0) > 0;
}
