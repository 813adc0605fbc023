import { createContext, use } from 'react';
import { createStore, useStore } from 'zustand';

import type { ThreadDetail } from '@/core/wire/chat';
import type { ComposedKind } from '@/core/wire/games';

import type { LockNote } from '../data/items';
import type { Box } from './fan-layout';

/** What the parts of one open conversation share. A store, so that a typed letter redraws the composer alone. */
export interface ThreadState {
  draft: string;
  /** The member has sent a text on this visit. */
  wrote: boolean;
  /** The held-back text that the draft was made from. */
  draftFrom: string | null;
  /** Grows whenever the composer is to take the focus. */
  focusAsks: number;
  /** The reactions are open on this message. */
  fan: { messageId: string; anchor: Box } | null;
  /** Address of the photo that the member looks at, whole. */
  photo: string | null;
  /** Anew with every press of a locked call's button: the list goes there each time. */
  note: { kind: LockNote } | null;
  /** The newest message from the other person has been in sight. */
  upToDate: boolean;
  /** Messages about which the member has said, on this visit, that they didn't mind. */
  fine: string[];
  /** The game picker, or the sheet in which this kind's invitation is written. */
  gameSheet: 'picker' | Exclude<ComposedKind, 'birthday_card'> | null;
  /** The playlist that the song sheet adds to; without one it starts a new one. */
  songGame: string | null;
  writingBirthday: boolean;
}

export const createThreadState = () =>
  createStore<ThreadState>(() => ({
    draft: '',
    wrote: false,
    draftFrom: null,
    focusAsks: 0,
    fan: null,
    photo: null,
    note: null,
    upToDate: false,
    fine: [],
    gameSheet: null,
    songGame: null,
    writingBirthday: false,
  }));

export interface ThreadScope {
  threadId: string;
  /** Absent until it is loaded. */
  detail: ThreadDetail | undefined;
  peer: Omit<ThreadDetail['peer'], 'gender'> | undefined;
  /** The other person's first name, or "". */
  name: string;
  closed: boolean;
  state: ReturnType<typeof createThreadState>;
}

export const ThreadContext = createContext<ThreadScope | null>(null);

export function useThreadScope(): ThreadScope {
  const scope = use(ThreadContext);
  if (!scope) throw new Error('useThreadScope outside a conversation');
  return scope;
}

export const useThreadState = <T>(select: (state: ThreadState) => T): T =>
  useStore(useThreadScope().state, select);

/** Whether the icebreakers stand above the composer. A birthday card being written takes their place. */
export function useOffersStarters(): boolean {
  const { detail, closed } = useThreadScope();
  const wordless = useThreadState(
    ({ draft, wrote, writingBirthday }) => draft === '' && !wrote && !writingBirthday,
  );
  return wordless && !closed && !!detail?.icebreakers.length;
}
