import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { phoneFault } from '@/core/phone';
import { useI18n } from '@/i18n/use-i18n';
import { focusWithKeyboard } from '@/ui/keyboard-focus';

import { useOtpSession } from './otp-session';

/** The number in a `PhoneField`, and what is wrong with it. */
export function useNumberEntry(initial: () => string) {
  const { t } = useI18n();
  const [national, setNational] = useState(initial);
  const [error, setError] = useState<string>();
  const ref = useRef<TextInput>(null);

  // A number that is put right on the code screen is right here as well.
  useEffect(
    () =>
      useOtpSession.subscribe(({ session }, before) => {
        if (session && session.national !== before.session?.national) setNational(session.national);
      }),
    [],
  );

  const onChange = (next: string) => {
    setNational(next);
    setError(undefined);
  };
  /** Sends a mobile number only; any other is left to be put right. */
  const submitTo = (send: (national: string) => void) => {
    const fault = phoneFault(national);
    setError(fault ? t(fault) : undefined);
    if (fault) focusWithKeyboard(ref.current);
    else send(national);
  };
  return { field: { ref, national, onChange, error }, setError, submitTo };
}
