import { useState } from 'react';

import { accountCache, readJSON, writeJSON } from '@/core/storage';

/**
 * State that outlives its step and the app's run: who comes again finds what they entered, unless something else has
 * been saved since. It goes with the sign-in.
 */
export function useStepState<T>(step: string, saved: unknown, initial: () => T): [T, (value: T) => void] {
  const place = `signup.${step}.${JSON.stringify(saved)}`;
  const [value, setValue] = useState(() => readJSON(accountCache, place, initial()));
  const change = (next: T) => {
    writeJSON(accountCache, place, next);
    setValue(next);
  };
  return [value, change];
}
