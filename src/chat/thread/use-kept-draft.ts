import { useLayoutEffect } from 'react';

import { useMemberId } from '@/core/member';
import { keptForMember, readJSON, writeJSON } from '@/core/storage';

import type { ThreadScope, ThreadState } from './thread-scope';

type Draft = Pick<ThreadState, 'draft' | 'draftFrom'>;

/** What stands in a conversation's composer is still there on the next visit, however this one ends. */
export function useKeptDraft({ threadId, state }: Pick<ThreadScope, 'threadId' | 'state'>): void {
  // What lies there may be another member's, until the service has said who is signed in.
  const named = useMemberId() !== null;
  useLayoutEffect(() => {
    const key = `draft.${threadId}`;
    const kept = named && readJSON<Draft | null>(keptForMember, key, null);
    if (kept && !state.getState().draft) state.setState(kept);
    return state.subscribe(({ draft, draftFrom }, before) => {
      if (draft === before.draft) return;
      if (draft.trim()) writeJSON(keptForMember, key, { draft, draftFrom });
      else keptForMember.remove(key);
    });
  }, [named, threadId, state]);
}
