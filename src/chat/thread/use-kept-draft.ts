import { useIsFocused } from 'expo-router';
import { useLayoutEffect, useRef } from 'react';

import { useMemberId } from '@/core/member';
import { keptForMember, readJSON, writeJSON } from '@/core/storage';

import type { ThreadScope, ThreadState } from './thread-scope';

type Draft = Pick<ThreadState, 'draft' | 'draftFrom'>;

const NONE: Draft = { draft: '', draftFrom: null };

/** What stands in a conversation's composer is still there on the next visit, however this one ends. */
export function useKeptDraft({ threadId, state }: Pick<ThreadScope, 'threadId' | 'state'>): void {
  const key = `draft.${threadId}`;
  // What lies there may be another member's, until the service has said who is signed in.
  const named = useMemberId() !== null;
  const focused = useIsFocused();
  const comesBack = useRef(false);

  useLayoutEffect(() => {
    if (!named || !focused) return;
    // On the way back it may have changed: during a call a banner opens the same conversation once more, above this one.
    if (comesBack.current || !state.getState().draft) state.setState(readJSON(keptForMember, key, NONE));
    return () => void (comesBack.current = true);
  }, [named, focused, key, state]);

  useLayoutEffect(
    () =>
      state.subscribe(({ draft, draftFrom }, before) => {
        if (draft === before.draft) return;
        if (draft.trim()) writeJSON(keptForMember, key, { draft, draftFrom });
        else keptForMember.remove(key);
      }),
    [key, state],
  );
}
