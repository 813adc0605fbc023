import { useState } from 'react';

import { accountCache, completed, readJSON, writeJSON } from '@/core/storage';

interface Entered<T> {
  value: T;
  /** What was saved when it was entered. */
  replaces: string;
}

/**
 * State that outlives its step and the app's run: who comes again finds what they entered, unless something else has
 * been saved since. It goes with the sign-in.
 */
export function useStepState<T>(step: string, saved: unknown, initial: () => T): [T, (value: T) => void] {
  // One place a step: with one for each thing saved, what was saved before would bring its old entry back.
  const place = `signup.${step}`;
  const replaces = JSON.stringify(saved ?? null);
  const [value, setValue] = useState(() => {
    const entered = readJSON<Entered<T> | null>(accountCache, place, null);
    return entered?.replaces === replaces ? completed(entered.value, initial()) : initial();
  });
  const change = (next: T) => {
    writeJSON(accountCache, place, { value: next, replaces } satisfies Entered<T>);
    setValue(next);
  };
  return [value, change];
}
