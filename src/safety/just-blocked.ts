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
