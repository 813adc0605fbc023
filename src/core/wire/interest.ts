import type { CalendarMonth, Gender, IsoTime } from './common';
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

export const REACTIONS = ['noticed', 'curious', 'warm', 'laugh', 'agree', 'thanks'] as const;
export type ElementReaction = (typeof REACTIONS)[number];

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

export interface ShortPerson {
  id: string;
  firstName: string;
  photoUrl: string | null;
  screenshotProtect: boolean;
}

export interface MutualMoment {
  matchId: string;
  threadId: string;
  person: ShortPerson;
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

export const GLANCE_SEGMENTS = ['interested', 'not_now', 'same_city', 'recent', 'in_me'] as const;
export type GlanceSegment = (typeof GLANCE_SEGMENTS)[number];

export interface GlanceSegments {
  /** In the order of the tabs. */
  segments?: GlanceSegment[];
}

export interface GlanceResponse {
  kind: 'interested' | 'not_now' | 'in_me';
  reaction?: ElementReaction;
}

/** A person the member has responded to. */
export interface Glance {
  id: string;
  at: IsoTime;
  firstName: string;
  age: number | null;
  photoUrl: string | null;
  verified: boolean;
  job: Job | null;
  birthMonthIn: CalendarMonth | null;
  response: GlanceResponse;
  /** Counts as true when absent. */
  screenshotProtect?: boolean;
}
