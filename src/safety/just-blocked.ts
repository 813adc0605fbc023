import { create } from 'zustand';

import { onMemberLeft } from '@/core/member';

/** The ids of those blocked since the app started, for a screen that holds a person outside the cached lists. */
export const useJustBlocked = create<string[]>(() => []);

onMemberLeft(() => useJustBlocked.setState([], true));

export const noteBlocked = (personId: string, blocked: boolean): void =>
  useJustBlocked.setState(
    (ids) => (blocked ? [...ids, personId] : ids.filter((id) => id !== personId)),
    true,
  );

const listeners = new Set<() => void>();

/** After a block, of a person or of a number. */
export function onBlock(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const tellBlock = (): void => listeners.forEach((listener) => listener());
