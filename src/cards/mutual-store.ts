import { create } from 'zustand';

import { onMemberLeft } from '@/core/member';
import type { ProfileCard } from '@/core/wire/discover';
import type { LikeResult, MutualMoment, Opener, SharedGround, ShortPerson } from '@/core/wire/interest';

export interface PendingMoment {
  /** "now": the member's own interest made the match; "later": the other person's did. */
  via: 'now' | 'later';
  matchId: string | null;
  threadId: string | null;
  person: ShortPerson;
  opener: Opener;
  sharedGround: SharedGround | null;
}

interface MutualMomentStore {
  pending: PendingMoment | null;
  show: (moment: PendingMoment) => void;
  clear: () => void;
}

/** Hands a new match to "/mutual": show it here, then open that path. */
export const useMutualMoment = create<MutualMomentStore>((set) => ({
  pending: null,
  show: (pending) => set({ pending }),
  clear: () => set({ pending: null }),
}));

onMemberLeft(useMutualMoment.getState().clear);

export const shortPerson = ({ id, firstName, photos, screenshotProtect }: ProfileCard): ShortPerson => ({
  id,
  firstName,
  photoUrl: photos[0]?.url ?? null,
  screenshotProtect,
});

export const momentNow = (
  { matchId, threadId, opener, sharedGround }: LikeResult,
  { id, firstName, photoUrl, screenshotProtect }: ShortPerson,
): PendingMoment => ({
  via: 'now',
  matchId,
  threadId,
  person: { id, firstName, photoUrl, screenshotProtect },
  opener,
  sharedGround,
});

export const momentLater = ({ at: _at, ...match }: MutualMoment): PendingMoment => ({
  via: 'later',
  ...match,
});
