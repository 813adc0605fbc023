import { useState } from 'react';

import { useSession } from '@/core/session';

const kept = new Map<string, unknown>();

useSession.subscribe((now, before) => {
  if (before.status === 'signedIn' && now.status !== 'signedIn') kept.clear();
});

/** State that outlives its screen: who steps back and comes again finds what they entered. It goes with the member. */
export function useKept<T>(key: string, initial: () => T): [T, (value: T) => void] {
  const [value, setValue] = useState(() => (kept.has(key) ? (kept.get(key) as T) : initial()));
  const change = (next: T) => {
    kept.set(key, next);
    setValue(next);
  };
  return [value, change];
}
