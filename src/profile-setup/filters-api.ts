import { queryOptions } from '@tanstack/react-query';

import { confirmed, holds } from '@/core/confirmed';
import { useFeed } from '@/core/deck/feed-store';
import { http } from '@/core/http';
import { keepAnswer, latest, readInTurn } from '@/core/keep-answer';
import { myProfile } from '@/core/me';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { Gender } from '@/core/wire/common';
import type { Filters, FiltersEstimate, FiltersInput } from '@/core/wire/discover';

/** A function where they build on the saved ones, or on the defaults that follow from the own gender. */
export type NewFilters = FiltersInput | ((held: Filters, own: Gender | null) => FiltersInput);

async function wholeOf(input: NewFilters): Promise<FiltersInput> {
  if (typeof input !== 'function') return input;
  const [held, { profile }] = await Promise.all([latest(keys.filters, filtersApi.get), myProfile.latest()]);
  return input(held, profile?.gender ?? null);
}

/** Whom the member wants to see. */
export const filtersApi = {
  get: () => http.get<Filters>('/filters'),
  save: (input: NewFilters) =>
    keepAnswer(keys.filters, async () => {
      const whole = await wholeOf(input);
      return confirmed(http.post<Filters>('/filters', whole), filtersApi.get, (now) =>
        holds<object>(now, whole),
      );
    }),
  estimate: (input: FiltersInput, signal?: AbortSignal) =>
    http.post<FiltersEstimate>('/filters/estimate', input, { signal }),
};

/** Other filters than those held were saved on the member's other phone: the deck is still the one before. */
async function readFilters(): Promise<Filters> {
  const held = queryClient.getQueryData<Filters>(keys.filters);
  const filters = await filtersApi.get();
  const { status, load } = useFeed.getState();
  // A change made here meanwhile has brought its own deck.
  const unchanged = held && held === queryClient.getQueryData(keys.filters);
  if (unchanged && !holds(held, filters) && status !== 'idle') void load();
  return filters;
}

export const filtersQuery = queryOptions({
  queryKey: keys.filters,
  // Ahead of the answer to the member's own change, it would pass for one of the other phone.
  queryFn: () => readInTurn(keys.filters, readFilters),
});

export const useFilters = () => useMemberQuery(filtersQuery);
