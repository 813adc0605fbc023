import { useIsFocused } from 'expo-router';

import { backoff } from '@/core/backoff';
import { threadsQuery } from '@/core/chat/chat-api';
import { useMemberQuery } from '@/core/member-query';
import { askOn } from '@/core/query-client';
import { useLive } from '@/core/realtime';

const UNTOLD_EVERY_MS = 60_000;
/** Long enough to read what is wrong and to load again by hand. */
const MISSING_AFTER_MS = 10_000;

/**
 * The member's conversations, in the service's order. Every message changes this long list: it is read again only while
 * it is in front, now and then also where no event tells of a change.
 */
export function useThreads() {
  const live = useLive();
  return useMemberQuery({
    ...threadsQuery,
    subscribed: useIsFocused(),
    refetchInterval(query) {
      const { data, errorUpdateCount } = query.state;
      if (data === undefined) return askOn(query) && backoff(errorUpdateCount, MISSING_AFTER_MS);
      return askOn(query) || (!live && UNTOLD_EVERY_MS);
    },
  });
}
