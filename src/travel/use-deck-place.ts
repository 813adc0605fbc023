import { useEffect, useRef } from 'react';

import { useFeed } from '@/core/deck/feed-store';
import { isRefusal } from '@/core/errors';
import { myLocationQuery } from '@/core/location-api';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import type { MyLocation, Travel } from '@/core/wire/location';

import { travelQuery } from './travel-api';

/** Where people should come from; null as long as that isn't known. */
function placeOf(mine: MyLocation | undefined, trip: Travel | null | undefined): string | null {
  if (trip?.applies) return `travel ${trip.cityName}`;
  return trip !== undefined && mine?.cityName ? `${mine.source} ${mine.cityName}` : null;
}

type Deck = Pick<ReturnType<typeof useFeed.getState>, 'status' | 'firstBasis'>;

/** Where they do come from; without the city where the service doesn't name it. */
function placeOfDeck({ status, firstBasis: basis }: Deck): string | null {
  if (status !== 'ready' || !basis) return null;
  return basis.cityName ? `${basis.source} ${basis.cityName}` : basis.source;
}

const differ = (deck: string, place: string): boolean => deck !== place && deck !== place.split(' ')[0];

/** Discover starts anew when a trip has ended by itself, or another phone has taken the member elsewhere. */
export function useDeckPlace(): void {
  const enabled = useFeed(({ basis }) => basis !== null);
  const mine = useMemberQuery({ ...myLocationQuery, enabled }).data;
  const trip = useMemberQuery({ ...travelQuery, enabled }).data;
  const place = placeOf(mine, trip);
  const deck = useFeed(placeOfDeck);

  // Once for each disagreement: a service that doesn't agree with itself would else never let the deck rest.
  const settling = useRef(false);
  useEffect(() => {
    if (!deck || !place) return;
    const disagree = differ(deck, place);
    if (disagree && !settling.current) settle().catch(() => {});
    settling.current = disagree;
  }, [deck, place]);
}

/** For as long as it takes: by an old record, the member would lose their place in a deck that is right. */
const AGAIN = { staleTime: 0, retry: (_failures: number, error: Error) => !isRefusal(error) };

/** The deck may as well be the newer one: first the records are read again. */
async function settle(): Promise<void> {
  const [mine, trip] = await Promise.all([
    queryClient.fetchQuery({ ...myLocationQuery, ...AGAIN }),
    queryClient.fetchQuery({ ...travelQuery, ...AGAIN }),
  ]);
  const { load, ...feed } = useFeed.getState();
  const [deck, place] = [placeOfDeck(feed), placeOf(mine, trip)];
  if (deck && place && differ(deck, place)) void load();
}
