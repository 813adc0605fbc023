import { router, useFocusEffect } from 'expo-router';
import { useRef } from 'react';

import { track } from '@/core/telemetry/analytics';
import type { ProfileCard } from '@/core/wire/discover';
import type { InterestElement } from '@/core/wire/interest';
import { discoverApi } from '@/core/deck/discover-api';
import { useFeed } from '@/core/deck/feed-store';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { momentNow, shortPerson, useMutualMoment } from '../mutual-store';
import { interestArrived, refreshAnswered } from '../use-send-interest';

/** Interest or a pass on the person screen, one at a time; either ends the screen. */
export function useDecision(person: ProfileCard, leave: () => void) {
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const inFront = useRef(false);
  useFocusEffect(() => {
    inFront.current = true;
    return () => void (inFront.current = false);
  });

  async function like(element?: InterestElement) {
    feedback('interestSent');
    const result = await discoverApi.like(person.id, element);
    track('interest_send', { target: element?.kind ?? 'profile' });
    useFeed.getState().remove(person.id);
    if (result.matched && inFront.current) {
      refreshAnswered(true);
      useMutualMoment.getState().show(momentNow(result, shortPerson(person)));
      return router.replace('/mutual');
    }
    // The member may have moved on meanwhile: the screen they are on stays.
    interestArrived(result, shortPerson(person));
    leave();
  }

  async function pass() {
    await discoverApi.pass(person.id);
    track('pass');
    useFeed.getState().remove(person.id);
    refreshAnswered();
    leave();
  }

  return {
    busy,
    like: (element?: InterestElement) => run(() => like(element).catch(showError)),
    pass: () => run(() => pass().catch(showError)),
  };
}
