import { refreshAnswered, useSendInterest } from '@/cards/use-send-interest';
import type { InterestedInYouPerson } from '@/core/wire/insights';
import { discoverApi } from '@/core/deck/discover-api';
import { useFeed } from '@/core/deck/feed-store';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

/** Interest or a pass, one at a time; either takes the person out of Discover's deck too. */
export function useAnswer(person: InterestedInYouPerson, onPassed: () => void) {
  const { id, firstName, photoUrl, screenshotProtect } = person;
  const showError = useApiErrorToast();
  const passing = useSingleFlight();
  const { send, pending } = useSendInterest({ onSent: () => useFeed.getState().remove(id) });

  async function pass() {
    await discoverApi.pass(id);
    onPassed();
    useFeed.getState().remove(id);
    refreshAnswered();
  }

  return {
    sending: pending,
    like() {
      if (!passing.busy) send({ person: { id, firstName, photoUrl, screenshotProtect } });
    },
    pass() {
      if (!pending) passing.run(() => pass().catch(showError));
    },
  };
}
