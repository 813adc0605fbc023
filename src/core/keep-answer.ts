import type { QueryKey } from '@tanstack/react-query';

import { queryClient } from './query-client';
import { sessionNumber } from './session';

/** Puts the answer of a write into the cache, unless it has outlived its member. */
export async function keepAnswer<Answer>(queryKey: QueryKey, request: Promise<Answer>): Promise<Answer> {
  const session = sessionNumber();
  const answer = await request;
  if (session === sessionNumber()) {
    // A read that left before the write would bring back what was there.
    await queryClient.cancelQueries({ queryKey, exact: true });
    queryClient.setQueryData(queryKey, answer);
  }
  return answer;
}
