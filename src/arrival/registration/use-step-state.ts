import { useState } from 'react';

import { onMemberLeft } from '@/core/member';

const kept = new Map<string, unknown>();

onMemberLeft(() => kept.clear());

/** State that outlives its step: who steps back and comes again finds what they entered. It goes with the member. */
export function useStepState<T>(key: string, initial: () => T): [T, (value: T) => void] {
  const [value, setValue] = useState(() => (kept.has(key) ? (kept.get(key) as T) : initial()));
  const change = (next: T) => {
    kept.set(key, next);
    setValue(next);
  };
  return [value, change];
}
