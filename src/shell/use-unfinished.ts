import { useEffect, useMemo, useState, type SetStateAction } from 'react';

import { useMember, useMemberId } from '@/core/member';
import { keptForMember, readJSON, writeJSON } from '@/core/storage';

import { sweeps } from './navigate';

const keyOf = (place: string) => `unfinished.${place}`;

/**
 * `useState` for what a member writes or chooses in a form; until they touch it, it is what was saved. When a
 * restriction, the lock, a notice or the system takes the form away, it waits there; when they go back, it goes.
 */
export function useUnfinished<T>(place: string, saved: T) {
  // What lies there may be another member's, until the service has said who is signed in.
  const named = useMemberId() !== null;
  const kept = useMemo(
    () => (named ? readJSON<{ value: T } | null>(keptForMember, keyOf(place), null) : null),
    [named, place],
  );
  const [own, setOwn] = useState<{ place: string; value: T } | null>(null);
  const [handedOver, setHandedOver] = useState(false);
  const latest = (mine: typeof own) => (mine?.place === place ? mine : (kept ?? { value: saved })).value;

  useEffect(() => {
    if (handedOver) keptForMember.remove(keyOf(place));
    else if (own?.place === place && useMember.getState().lastId) writeJSON(keptForMember, keyOf(place), own);
  }, [place, own, handedOver]);

  useEffect(() => {
    const before = sweeps();
    return () => {
      if (sweeps() === before) keptForMember.remove(keyOf(place));
    };
  }, [place]);

  const change = (next: SetStateAction<T>) =>
    setOwn((mine) => {
      const value = typeof next === 'function' ? (next as (now: T) => T)(latest(mine)) : next;
      return { place, value };
    });
  /** From now on something else keeps it. */
  const handOver = () => setHandedOver(true);
  return [latest(own), change, handOver] as const;
}
