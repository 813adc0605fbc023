import { useEffect, useState } from 'react';

import type { Pages } from '@/ui/lists/NextPage';

interface History extends Required<Pages> {
  data?: { pages: unknown[] };
}

/**
 * Loads the pages that the member asks for, one after another and never beside another read: points earned meanwhile
 * have the first pages read anew, which would call the further one off.
 */
export function useAskedPages(history: History): Pages {
  const { data, hasNextPage, isFetching, isFetchNextPageError, fetchNextPage } = history;
  const loaded = data?.pages.length ?? 0;
  const [asked, setAsked] = useState(0);
  const waiting = asked > loaded && hasNextPage && !isFetchNextPageError;
  const due = waiting && !isFetching;
  useEffect(() => {
    if (due) void fetchNextPage();
  }, [due, fetchNextPage]);

  return {
    hasNextPage,
    isFetchNextPageError,
    isFetchingNextPage: waiting || (isFetchNextPageError && isFetching),
    fetchNextPage: () => {
      setAsked(loaded + 1);
      if (isFetchNextPageError) void fetchNextPage();
    },
  };
}
