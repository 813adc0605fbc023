import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { isMobile } from '@/core/phone';
import { useI18n } from '@/i18n/use-i18n';
import { focusWithKeyboard } from '@/ui/keyboard-focus';

/** The number in a `PhoneField`, and what is wrong with it. */
export function useNumberEntry(initial: () => string) {
  const { t } = useI18n();
  const [national, setNational] = useState(initial);
  const [error, setError] = useState<string>();
  const ref = useRef<TextInput>(null);

  const onChange = (next: string) => {
    setNational(next);
    setError(undefined);
  };
  /** Sends a mobile number only; any other is left to be put right. */
  const submitTo = (send: (national: string) => void) => {
    if (isMobile(national)) {
      setError(undefined);
      send(national);
    } else {
      setError(t('errors.invalid_phone'));
      focusWithKeyboard(ref.current);
    }
  };
  return { field: { ref, national, onChange, error }, setError, submitTo };
}
