import { passPerson } from '@/cards/answers';
import { useSendInterest } from '@/cards/use-send-interest';
import type { InterestedInYouPerson } from '@/core/wire/insights';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

/** Interest or a pass, one at a time. */
export function useAnswer(person: InterestedInYouPerson, onPassed: () => void) {
  const { id, firstName, photoUrl, screenshotProtect } = person;
  const showError = useApiErrorToast();
  const passing = useSingleFlight();
  const { send, pending } = useSendInterest();

  return {
    sending: pending,
    like() {
      if (!passing.busy) send({ person: { id, firstName, photoUrl, screenshotProtect } });
    },
    pass() {
      if (!pending) passing.run(() => passPerson(id).then(onPassed, showError));
    },
  };
}
