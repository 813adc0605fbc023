import { router, useNavigation } from 'expo-router';

import { track } from '@/core/analytics';
import { sessionNumber } from '@/core/session';
import type { ProfileCard } from '@/core/wire/discover';
import type { InterestElement } from '@/core/wire/interest';
import { discoverApi } from '@/discover/discover-api';
import { useFeed } from '@/discover/feed-store';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { shortPerson } from '../mutual-store';
import { interestArrived, refreshAnswered } from '../use-send-interest';

/** Interest or a pass on the person screen, one at a time; either ends the screen. */
export function useDecision(person: ProfileCard, leave: () => void) {
  const navigation = useNavigation();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();

  function decide<Answer>(request: () => Promise<Answer>, onAnswer: (answer: Answer) => void) {
    const session = sessionNumber();
    const answered = (answer: Answer) => {
      if (session !== sessionNumber()) return;
      useFeed.getState().remove(person.id);
      onAnswer(answer);
    };
    run(() => request().then(answered, showError));
  }

  const like = (element?: InterestElement) =>
    decide(
      () => {
        feedback('interestSent');
        return discoverApi.like(person.id, element);
      },
      (result) => {
        track('interest_send', { target: element?.kind ?? 'profile' });
        interestArrived(result, shortPerson(person));
        if (result.matched && navigation.isFocused()) return router.replace('/mutual');
        // The member may have moved on meanwhile: the screen they are on stays.
        if (result.matched) router.push('/mutual');
        leave();
      },
    );

  const pass = () =>
    decide(
      () => discoverApi.pass(person.id),
      () => {
        track('pass');
        refreshAnswered();
        leave();
      },
    );

  return { busy, like, pass };
}
