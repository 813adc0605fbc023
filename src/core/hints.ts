import { onlineManager, queryOptions } from '@tanstack/react-query';

import { http } from './http';
import { useMemberQuery } from './member-query';
import { path } from './path';
import { queryClient } from './query-client';
import { keys } from './query-keys';
import type { Hints } from './wire/registration';

const hintsQuery = queryOptions({
  queryKey: keys.system.hints,
  queryFn: () => http.get<Hints>('/me/hints'),
  staleTime: Infinity,
});

/** The hints that the member has seen; undefined until the service has said. */
export function useSeenHints(wanted = true): string[] | undefined {
  return useMemberQuery({ ...hintsQuery, enabled: wanted }).data?.seen;
}

/** The same for a decision that can't wait: a list that can't be read counts as empty. */
export async function seenHints(): Promise<string[]> {
  // Offline a read would wait for the connection.
  const hints = onlineManager.isOnline()
    ? await queryClient.fetchQuery({ ...hintsQuery, staleTime: 60_000, retry: false }).catch(() => null)
    : queryClient.getQueryData(hintsQuery.queryKey);
  return hints?.seen ?? [];
}

/** Seen from now on; a mark that doesn't reach the service lasts until the list is read again. */
export function markHint(id: string): void {
  // Never a list of this one alone: it would pass for complete and bring every other hint back.
  const add = () =>
    queryClient.setQueryData(hintsQuery.queryKey, (hints) => hints && { seen: [...hints.seen, id] });
  const listed = add() !== undefined;
  http
    .tell('POST', path`/me/hints/${id}`)
    .then(async () => {
      if (listed) return;
      // The read may have left before the mark did.
      const { seen } = await queryClient.fetchQuery(hintsQuery);
      if (!seen.includes(id)) add();
    })
    .catch(() => {});
}

/** A hint that a member sees until they dismiss it, on whichever phone. */
export function useHint(key: string): { show: boolean; dismiss: () => void } {
  const seen = useSeenHints();
  return { show: seen !== undefined && !seen.includes(key), dismiss: () => markHint(key) };
}
