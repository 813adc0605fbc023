import { keepPreviousData, useMutation } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useEffect, useMemo, useState } from 'react';

import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { isLive } from '@/core/realtime';
import { randomText } from '@/core/random-text';

import { createRereader, extendingHistory, historyQuery } from './history-query';

/** The messages of a conversation: its newest, or those around the message `at`. */
export function useHistory(threadId: string, at: string | null) {
  const [token] = useState(() => randomText(8));
  const options = useMemo(
    () => historyQuery(threadId, at ? { messageId: at, token } : null),
    [threadId, at, token],
  );
  const inFront = useIsFocused();
  const query = useMemberQuery({
    ...options,
    // Offline the newest messages can't come: those around the one that was found stay meanwhile.
    placeholderData: keepPreviousData,
    refetchInterval: inFront && options.refetchInterval,
  });
  const { refetch } = query;
  // Beneath another screen it was not asked for, and no event has told of it.
  useEffect(() => {
    if (inFront && !isLive()) void refetch({ cancelRefetch: false });
  }, [inFront, refetch]);
  const loadOlder = useNextPage(extendingHistory(threadId, options.queryKey, 'older'));
  const loadNewer = useNextPage(extendingHistory(threadId, options.queryKey, 'newer'));

  // It remembers what is in sight: made anew by a render, it would have forgotten.
  const reread = useMemo(() => createRereader(threadId, options.queryKey), [threadId, options]);
  // Those in sight have become stale without the list having moved.
  const stale = query.data?.stale;
  useEffect(() => {
    if (stale?.size) void reread();
  }, [stale, reread]);

  return { query, loadOlder, loadNewer, reread };
}

/** One page at a time. */
function useNextPage(extending: ReturnType<typeof extendingHistory>): () => void {
  const { mutate } = useMutation(extending);
  return () => {
    // Asked of the cache: the list asks again in the very moment in which a page arrives.
    if (!queryClient.isMutating({ mutationKey: extending.mutationKey, exact: true })) mutate();
  };
}
