import { router, useNavigation } from 'expo-router';

import { discoverApi } from '@/core/deck/discover-api';
import { useFeed } from '@/core/deck/feed-store';
import { afterSpotOpen, settle } from '@/discover/day-limit';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';
import { useStillThere } from '@/ui/use-still-there';

const PEOPLE_AT_SPOT = 30;

/** Takes the people of a place to the front of Discover, unless the member has closed it or gone on meanwhile. */
export function useSeeInDiscover(spotId: number, onLimit: (resetsAt: string) => void) {
  const navigation = useNavigation();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const stillThere = useStillThere();
  const isHere = () => stillThere() && navigation.isFocused();

  async function peopleToSee(): Promise<string[] | null> {
    const step = afterSpotOpen(await settle(discoverApi.openSpot(spotId)));
    if (step.next === 'show') return step.ids;
    if (step.next === 'fallback')
      return (await discoverApi.spotPeople(spotId, PEOPLE_AT_SPOT)).map(({ id }) => id);
    onLimit(step.resetsAt);
    return null;
  }

  async function show() {
    const ids = await peopleToSee();
    if (!ids) return;
    const cards = ids.length ? await discoverApi.cards(ids) : [];
    if (!isHere()) return;
    useFeed.getState().showFirst(cards);
    router.navigate('/discover');
  }

  const see = () => run(() => show().catch((error) => isHere() && showError(error)));
  return { busy, see };
}
