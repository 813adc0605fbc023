import { useNavigation } from 'expo-router';

import type { ProfileCard } from '@/core/wire/discover';
import type { InterestElement } from '@/core/wire/interest';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { passPerson, sendInterest } from '../answers';
import { shortPerson } from '../mutual-store';
import { openMatch } from '../open-moment';

/** Interest or a pass on the person screen, one at a time; either ends the screen. */
export function useDecision(person: ProfileCard, leave: () => void) {
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const navigation = useNavigation();

  async function like(element?: InterestElement) {
    feedback('interestSent');
    const them = shortPerson(person);
    const result = await sendInterest({ person: them, element });
    // The member may have moved on meanwhile: the screen they are on stays.
    const move = navigation.isFocused() ? 'replace' : 'push';
    if (openMatch(result, them, move) !== 'opened' || move === 'push') leave();
  }

  return {
    busy,
    like: (element?: InterestElement) => run(() => like(element).catch(showError)),
    pass: () => run(() => passPerson(person.id).then(leave, showError)),
  };
}
