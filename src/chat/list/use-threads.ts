import { useIsFocused } from 'expo-router';

import { threadsQuery } from '@/core/chat/chat-api';
import { useMemberQuery } from '@/core/member-query';
import { askOn } from '@/core/query-client';
import { useLive } from '@/core/realtime';

const UNTOLD_EVERY_MS = 60_000;

/**
 * The member's conversations, in the service's order. Every message changes this long list: it is read again only while
 * it is in front, now and then also where no event tells of a change.
 */
export function useThreads() {
  const live = useLive();
  return useMemberQuery({
    ...threadsQuery,
    subscribed: useIsFocused(),
    refetchInterval: (query) =>
      query.state.data !== undefined && (askOn(query) || (!live && UNTOLD_EVERY_MS)),
  });
}
