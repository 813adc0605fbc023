import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { Filters, FiltersEstimate, FiltersInput } from '@/core/wire/discover';

import { keepAnswer } from '@/core/keep-answer';

/** Whom the member wants to see. */
export const filtersApi = {
  get: () => http.get<Filters>('/filters'),
  save: (input: FiltersInput) => keepAnswer(keys.filters, http.post<Filters>('/filters', input)),
  estimate: (input: FiltersInput, signal?: AbortSignal) =>
    http.post<FiltersEstimate>('/filters/estimate', input, { signal }),
};

const filtersQuery = queryOptions({ queryKey: keys.filters, queryFn: filtersApi.get });

export const useFilters = () => useMemberQuery(filtersQuery);
