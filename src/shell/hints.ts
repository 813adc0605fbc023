import { queryOptions, useQuery } from '@tanstack/react-query';

import { http } from '@/core/http';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { useSession } from '@/core/session';
import type { Hints } from '@/core/wire/registration';

const hintsQuery = queryOptions({
  queryKey: keys.system.hints,
  queryFn: () => http.get<Hints>('/me/hints'),
  staleTime: Infinity,
});

/** A hint that a member sees until they dismiss it, on whichever phone. */
export function useHint(key: string): { show: boolean; dismiss: () => void } {
  const enabled = useSession((s) => s.status === 'signedIn');
  const { data } = useQuery({ ...hintsQuery, enabled });
  return {
    show: data !== undefined && !data.seen.includes(key),
    dismiss: () => {
      queryClient.setQueryData(hintsQuery.queryKey, (hints) => ({ seen: [...(hints?.seen ?? []), key] }));
      http.post(`/me/hints/${encodeURIComponent(key)}`).catch(() => {});
    },
  };
}
