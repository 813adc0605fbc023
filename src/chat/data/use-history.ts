import { useMutation } from '@tanstack/react-query';
import { useState } from 'react';

import { useMemberQuery } from '@/core/member-query';
import { retryRead } from '@/core/query-client';
import { randomText } from '@/core/random-text';

import { createRereader, extendHistory, historyQuery } from './history-query';

/** The messages of a conversation: its newest, or those around the message `at`. */
export function useHistory(threadId: string, at: string | null) {
  const [token] = useState(() => randomText(8));
  const options = historyQuery(threadId, at ? { messageId: at, token } : null);
  const query = useMemberQuery(options);
  const loadOlder = useNextPage(() => extendHistory(threadId, options.queryKey, 'older'));
  const loadNewer = useNextPage(() => extendHistory(threadId, options.queryKey, 'newer'));
  return { query, loadOlder, loadNewer, reread: createRereader(threadId, options.queryKey) };
}

/** One page at a time; like any read it is tried again, and waits for the network. */
function useNextPage(load: () => Promise<void>): () => void {
  const { isPending, mutate } = useMutation({ mutationFn: load, retry: retryRead });
  return () => {
    if (!isPending) mutate();
  };
}
