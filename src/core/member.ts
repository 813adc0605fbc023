import { create } from 'zustand';

import { accountCache, devicePrefs, keptForMember } from './storage';

const LAST_ID = 'account.id';
const NAMED = 'member.named';

interface MemberState {
  /** Whom the service has named since this sign-in began. */
  id: string | null;
  /** Whose things lie on this phone; it outlives a lapsed sign-in. */
  lastId: string | null;
}

export const useMember = create<MemberState>(() => ({
  id: null,
  lastId: devicePrefs.getString(LAST_ID) ?? null,
}));

export const memberId = (): string | null => useMember.getState().id;

export const useMemberId = (): string | null => useMember((member) => member.id);

function occasion() {
  const listeners = new Set<() => void>();
  return {
    on(listener: () => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tell: () => listeners.forEach((listener) => listener()),
  };
}

const left = occasion();
const forgotten = occasion();

/** The sign-in is over, by log out or because it lapsed: what is held in memory goes. */
export const onMemberLeft = left.on;

/** The member logged out, or another has signed in: what waited for them to come back goes too. */
export const onMemberForgotten = forgotten.on;

/** The sign-in goes on after a restart: so does what the service has said of it, which it may refuse to say again. */
export function recallMember(): void {
  useMember.setState({ id: accountCache.getString(NAMED) ?? null });
}

/** For a new sign-in: even by the same number it may be another member, whom the service has yet to name. */
export function unnameMember(): void {
  accountCache.remove(NAMED);
  useMember.setState({ id: null });
}

export function memberLeft(): void {
  unnameMember();
  left.tell();
}

export function forgetMember(): void {
  devicePrefs.remove(LAST_ID);
  useMember.setState({ id: null, lastId: null });
  forgotten.tell();
  // Last, because a store that is emptied may write that down.
  accountCache.clearAll();
  keptForMember.clearAll();
}

/** The service has said who is signed in. */
export function nameMember(id: string): void {
  const before = useMember.getState();
  if (before.id === id) return;
  if (before.lastId !== null && before.lastId !== id) forgetMember();
  devicePrefs.set(LAST_ID, id);
  accountCache.set(NAMED, id);
  useMember.setState({ id, lastId: id });
}
