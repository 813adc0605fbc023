import { useState } from 'react';

import { useFeed } from '@/core/deck/feed-store';
import { useMe } from '@/core/me';
import { useMemberQuery } from '@/core/member-query';
import { askOn } from '@/core/query-client';
import type { Filters } from '@/core/wire/discover';
import { filtersApi, filtersQuery, type NewFilters } from '@/profile-setup/filters-api';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';
import { useStillThere } from '@/ui/use-still-there';

/** The saved filters, once loaded, and the own gender, from which their defaults follow. */
export function useOwnFilters() {
  const { data: filters } = useMemberQuery({ ...filtersQuery, refetchInterval: askOn });
  const gender = useMe().data?.profile?.gender ?? null;
  return { filters, gender };
}

/** Saves filters and loads the deck that they give. */
export function useSaveFilters() {
  const showError = useApiErrorToast();
  const stillThere = useStillThere();
  const { busy, run } = useSingleFlight();
  const save = (input: NewFilters, onSaved?: () => void) =>
    run(() =>
      filtersApi.save(input).then(() => {
        if (stillThere()) onSaved?.();
        void useFeed.getState().load();
      }, showError),
    );
  return { saving: busy, save };
}

/** A form's draft: the saved filters with the member's changes over them. */
export function useDraft<Draft>(
  filters: Filters | undefined,
  draftOf: (saved: Filters | undefined) => Draft,
  unsaved: Partial<Draft> = {},
) {
  const [changes, setChanges] = useState(unsaved);
  const change = (part: Partial<Draft>) => setChanges((earlier) => ({ ...earlier, ...part }));
  return { draft: { ...draftOf(filters), ...changes }, changes, change };
}
