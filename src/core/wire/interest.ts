import type { Gender, IsoTime } from './common';
import type { CardBoth } from './discover';
import type { Job } from './profile';

/** Who has spoken first in a new conversation. */
export type Opener = 'me' | 'them' | 'none';

export type SharedGround = CardBoth;

export interface LikeResult {
  matched: boolean;
  matchId: string | null;
  threadId: string | null;
  opener: Opener;
  sharedGround: SharedGround | null;
}

export type ElementReaction = 'noticed' | 'curious' | 'warm' | 'laugh' | 'agree' | 'thanks';

/** The part of a card that interest points at. */
export interface InterestElement {
  kind: 'photo' | 'prompt' | 'voice';
  /** The photo's id, the prompt's key, or "intro"; at most 64 characters. */
  ref: string;
  reaction?: ElementReaction;
}

export interface PassResult {
  secondGlance: { offered: boolean };
}

export type UndoPassResult = (LikeResult & { ok: true }) | { ok: true };

export interface MutualMoment {
  matchId: string;
  threadId: string;
  person: { id: string; firstName: string; photoUrl: string | null; screenshotProtect: boolean };
  opener: Opener;
  sharedGround: SharedGround;
  at: IsoTime;
}

export type InterestedSheet =
  | {
      kind: 'named';
      id: string;
      firstName: string | null;
      gender: Gender | null;
      photoUrl: string | null;
      screenshotProtect: boolean;
      element: { kind: string; ref: string; reaction: string | null } | null;
      note: string | null;
    }
  | { kind: 'anonymous' };

export interface InterestedPerson {
  id: string;
  firstName: string;
  age: number | null;
  verified: boolean;
  photoUrl: string | null;
  screenshotProtect: boolean;
  job: Job | null;
  city: { fa: string; en: string | null } | null;
  /** Compared as text to order the rows. */
  at: IsoTime;
}

export interface InterestedList {
  people: InterestedPerson[];
}
