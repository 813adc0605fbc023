import { useNavigation, useRouter, type Href } from 'expo-router';
import { useLayoutEffect, useRef } from 'react';

import { registrationApi } from '@/core/registration-api';
import { forgetDeletedAccount, onWayOut } from '@/core/session';
import type { RegistrationStep } from '@/core/wire/registration';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { land } from '@/shell/navigate';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { clearDraft } from './draft';
import { COMPLETE, nextRoute, saveOutcome } from './rules';

type Save = () => Promise<RegistrationStep>;

/**
 * Saves a step of the registration and goes on to the one that the service names. `prepare` gives what is to be
 * sent, or null when something is missing. While it is `saving`, the form stands out of reach: a change would be lost.
 */
export function useSaveStep(prepare: () => Save | null) {
  const router = useRouter();
  const navigation = useNavigation();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  // A retry sends what the form holds by then.
  const latest = useRef(prepare);
  useLayoutEffect(() => {
    latest.current = prepare;
  });

  const goOn = (step: RegistrationStep) => {
    // A member who stepped back or opened the terms meanwhile stays there.
    if (!navigation.isFocused()) return;
    const route = nextRoute(step);
    if (route === COMPLETE) land(route);
    else router.push(route as Href);
  };

  const submit = () => {
    const refused = async (error: unknown) => {
      const outcome = saveOutcome(error);
      if (outcome === 'under18') await leaveUnderage();
      else if (outcome === 'agreements') await agreeAgain();
      else showError(error, () => navigation.isFocused() && submit());
    };
    const save = latest.current();
    if (!save) return;
    dismissKeyboard();
    // The answer to a birth date can be that the account is deleted.
    run(() => onWayOut(() => save().then(goOn, refused)));
  };
  return { saving: busy, submit };
}

/** The service has deleted the account; nothing of it may stay on the phone. */
async function leaveUnderage(): Promise<void> {
  clearDraft();
  await forgetDeletedAccount();
  land('/under-18');
}

/** The terms have changed: the state at hand still names the old ones. */
async function agreeAgain(): Promise<void> {
  await registrationApi.readAgain().catch(() => {});
  land('/signup/agreements');
}
