import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { Hints } from '@/core/wire/registration';

const hintsQuery = queryOptions({
  queryKey: keys.system.hints,
  queryFn: () => http.get<Hints>('/me/hints'),
  staleTime: Infinity,
});

/** A hint that a member sees until they dismiss it, on whichever phone. */
export function useHint(key: string): { show: boolean; dismiss: () => void } {
  const { data } = useMemberQuery(hintsQuery);
  return {
    show: data !== undefined && !data.seen.includes(key),
    dismiss: () => {
      queryClient.setQueryData(hintsQuery.queryKey, (hints) => ({ seen: [...(hints?.seen ?? []), key] }));
      http.post(path`/me/hints/${key}`).catch(() => {});
    },
  };
}
