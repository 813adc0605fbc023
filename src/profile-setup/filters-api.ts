import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { keepAnswer, latest } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { Filters, FiltersEstimate, FiltersInput } from '@/core/wire/discover';

/** A function where they build on the saved ones. */
export type NewFilters = FiltersInput | ((held: Filters) => FiltersInput);

/** Whom the member wants to see. */
export const filtersApi = {
  get: () => http.get<Filters>('/filters'),
  save: (input: NewFilters) =>
    keepAnswer(keys.filters, async () => {
      const whole = typeof input === 'function' ? input(await latest(keys.filters, filtersApi.get)) : input;
      return http.post<Filters>('/filters', whole);
    }),
  estimate: (input: FiltersInput, signal?: AbortSignal) =>
    http.post<FiltersEstimate>('/filters/estimate', input, { signal }),
};

const filtersQuery = queryOptions({ queryKey: keys.filters, queryFn: filtersApi.get });

export const useFilters = () => useMemberQuery(filtersQuery);
