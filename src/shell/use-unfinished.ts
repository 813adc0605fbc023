import { useEffect, useLayoutEffect, useMemo, useState, type SetStateAction } from 'react';

import { useMemberId } from '@/core/member';
import { useSignedIn } from '@/core/session';
import { accountCache, completed, keptForMember, readJSON, writeJSON } from '@/core/storage';

import { whenLeft } from './navigate';

const keyOf = (place: string) => `unfinished.${place}`;
/** What was kept there is of no more use. */
export function dropKept(place: string): void {
  for (const store of [keptForMember, accountCache]) store.remove(keyOf(place));
}

/**
 * What waits for a member may be another's until the service has said who is signed in. It never says so of somebody
 * who was restricted before: what they write waits only as long as their sign-in.
 */
function useStore() {
  const signedIn = useSignedIn();
  const named = useMemberId() !== null;
  if (named) return keptForMember;
  return signedIn ? accountCache : null;
}

interface Kept<T> {
  place: string;
  value: T;
  replaced?: string;
}

/**
 * `useState` for what a member writes or chooses; until they touch it, it is what was saved. It waits there, however
 * its screen or its row ends, until it is handed over, or until something else than `replaces` is saved there.
 */
export function useKept<T>(place: string, saved: T, replaces: unknown = saved) {
  const store = useStore();
  const [shape] = useState(saved);
  const replaced = JSON.stringify(replaces);
  const kept = useMemo(() => {
    const stored = store && readJSON<Kept<T> | null>(store, keyOf(place), null);
    return stored && stored.replaced === replaced ? { value: completed(stored.value, shape) } : null;
  }, [store, place, shape, replaced]);
  const [own, setOwn] = useState<Kept<T> | null>(null);
  const [handedOver, setHandedOver] = useState(false);
  const latest = (mine: typeof own) => (mine?.place === place ? mine : (kept ?? { value: saved })).value;

  // Before it is seen: Android may end the app at any moment after that.
  useLayoutEffect(() => {
    if (store && !handedOver && own?.place === place) writeJSON(store, keyOf(place), own);
  }, [store, place, own, handedOver]);

  const change = (next: SetStateAction<T>) =>
    setOwn((mine) => {
      const value = typeof next === 'function' ? (next as (now: T) => T)(latest(mine)) : next;
      return { place, value, replaced };
    });
  /** From now on something else keeps it. */
  const handOver = () => {
    dropKept(place);
    setHandedOver(true);
  };
  return [latest(own), change, handOver] as const;
}

/** `useKept` for a form: when the member goes back, it goes; a restriction, the lock, a notice or the system only take the form away. */
export function useUnfinished<T>(place: string, saved: T, replaces: unknown = saved) {
  useEffect(() => whenLeft(() => dropKept(place)), [place]);
  return useKept(place, saved, replaces);
}
