import { router, useIsFocused, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';

import { discoverApi } from '@/core/deck/discover-api';
import { useFeed } from '@/core/deck/feed-store';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serviceNow } from '@/core/service-clock';
import type { NearbyPage } from '@/core/wire/nearby';
import {
  afterOpen,
  afterSpotOpen,
  CLOCK_SLACK_MS,
  nearbyLimit,
  settle,
  type OpenLimit,
} from '@/discover/day-limit';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

const PEOPLE_AT_SPOT = 30;

interface Openings {
  page: NearbyPage | undefined;
  /** When the page arrived. */
  at: number;
  refetch: () => void;
  onLimit: () => void;
}

/** Opens people and places up to the day's limit, and notices when a new day has begun. */
export function useOpenings({ page, at, refetch, onLimit }: Openings) {
  const focused = useIsFocused();
  const navigation = useNavigation();
  const showError = useApiErrorToast();
  const [noted, setNoted] = useState<OpenLimit | null>(null);
  const opening = useSingleFlight();
  const seeing = useSingleFlight();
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
    setNoted({ resetsAt: until, at: Date.now() });
    readAgain();
  }

  const openPerson = (id: string) =>
    opening.run(async () => {
      const outcome = await settle(discoverApi.openNearby(id));
      const next = afterOpen(outcome);
      if (next === 'limit' && outcome.ok) {
        onLimit();
        noteLimit(outcome.value.resetsAt);
      }
      if (next === 'gone') readAgain();
      // The member may have gone elsewhere meanwhile.
      if (next === 'open' && navigation.isFocused())
        router.push({ pathname: '/person/[id]', params: { id } });
    });

  async function peopleToSee(spotId: number): Promise<string[] | null> {
    const step = afterSpotOpen(await settle(discoverApi.openSpot(spotId)));
    if (step.next === 'show') return step.ids;
    if (step.next === 'fallback')
      return (await discoverApi.spotPeople(spotId, PEOPLE_AT_SPOT)).map(({ id }) => id);
    noteLimit(step.resetsAt);
    return null;
  }

  async function showAtSpot(spotId: number) {
    const ids = await peopleToSee(spotId);
    if (!ids) return;
    const cards = ids.length ? await discoverApi.cards(ids) : [];
    if (!navigation.isFocused()) return;
    useFeed.getState().showFirst(cards);
    router.navigate('/discover');
  }

  const seeInDiscover = (spotId: number) =>
    seeing.run(() =>
      showAtSpot(spotId).catch((error) => {
        if (navigation.isFocused()) showError(error);
      }),
    );

  return { limit, openPerson, seeInDiscover, seeing: seeing.busy };
}
