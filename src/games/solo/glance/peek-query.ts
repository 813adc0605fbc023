import { queryOptions } from '@tanstack/react-query';

import { discoverApi } from '@/core/deck/discover-api';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';

/** A person's card, null when it can't be had any more. */
export const peekQuery = (personId: string) =>
  queryOptions({
    queryKey: keys.games.peek(personId),
    queryFn: async () => (await discoverApi.cards([personId])).at(0) ?? null,
    staleTime: 60_000,
  });

const WAITS_FOR = 1_500;

/** So that the next scene has the card at once; on a bad connection it goes without. */
export const peekInTime = (personId: string): Promise<unknown> =>
  Promise.race([
    queryClient.prefetchQuery(peekQuery(personId)),
    new Promise((resolve) => setTimeout(resolve, WAITS_FOR)),
  ]);
