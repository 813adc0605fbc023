import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';

import { discoverApi } from '@/core/deck/discover-api';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serviceNow } from '@/core/service-clock';
import type { NearbyPage } from '@/core/wire/nearby';
import { CLOCK_SLACK_MS, nearbyLimit, type OpenLimit } from '@/discover/day-limit';
import { usePersonOpening } from '@/discover/use-person-opening';

interface Openings {
  page: NearbyPage | undefined;
  /** Names the page's arrival. */
  at: number;
  refetch: () => void;
  onLimit: () => void;
}

/** Opens people up to the day's limit, and notices when a new day has begun. */
export function useOpenings({ page, at, refetch, onLimit }: Openings) {
  const focused = useIsFocused();
  const [noted, setNoted] = useState<OpenLimit | null>(null);
  const limit = nearbyLimit(page, at, noted);

  function readAgain() {
    refetch();
    void queryClient.invalidateQueries({ queryKey: keys.discover.spotPeopleAll });
  }

  const renew = useEffectEvent(() => {
    setNoted(null);
    readAgain();
  });
  const resetsAt = limit?.resetsAt;
  useEffect(() => {
    if (!focused || !resetsAt) return;
    const wait = Date.parse(resetsAt) - serviceNow();
    // A page that was read on the way to the front may still tell of the day before.
    const timer = setTimeout(() => renew(), wait > 0 ? wait + CLOCK_SLACK_MS : 0);
    return () => clearTimeout(timer);
  }, [focused, resetsAt]);

  function noteLimit(until: string) {
    setNoted({ resetsAt: until, at });
    readAgain();
  }

  const people = usePersonOpening({
    ask: discoverApi.openNearby,
    onLimit(until) {
      onLimit();
      noteLimit(until);
    },
    onGone: readAgain,
  });

  return { limit, noteLimit, people };
}
