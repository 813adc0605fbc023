import type { CalendarMonth, DatingGoal } from './common';
import type { ShortPerson } from './interest';
import type { Job } from './profile';

/** The this-or-that questions. */
export const TOT_PAIRS = [
  { key: 'tea_coffee', options: ['tea', 'coffee'] },
  { key: 'mountains_sea', options: ['mountains', 'sea'] },
  { key: 'books_films', options: ['books', 'films'] },
  { key: 'early_late', options: ['early', 'late'] },
  { key: 'city_nature', options: ['city', 'nature'] },
] as const;
export type TotOption = (typeof TOT_PAIRS)[number]['options'][number];

/** The chosen option by its pair; a missing or empty one is not answered. */
export type TotAnswers = Partial<Record<string, string>>;

/** A person in a round of a solo game. */
export interface GameFace extends ShortPerson {
  age: number | null;
  job: Job | null;
  birthMonthIn: CalendarMonth | null;
  both: { sub: string | null; cityFa: string | null; cityEn: string | null };
  goal: DatingGoal | null;
}

export interface PlayHub {
  glance: { ready: boolean };
  said: { ready: boolean; left: number };
  tot: { answered: number; total: number };
}

export type GlanceState =
  | { kind: 'round'; id: string; candidates: GameFace[] }
  | { kind: 'none'; reason: string; tips: { key: string; done: boolean }[] };

export interface GlanceGuessResult {
  correct: boolean;
  /** These two only for a right guess. */
  person?: GameFace;
  threadId?: string;
  /** Another round is ready. */
  next: boolean;
}

export interface GlanceSkipResult {
  next: boolean;
}

export type SaidState =
  | { kind: 'round'; id: string; quote: string; left: number; candidates: GameFace[] }
  | { kind: 'done' | 'none' };

export interface SaidGuessResult {
  correct: boolean;
  authorId: string;
}

export interface TotState {
  answers: TotAnswers;
}

export interface TotSaveResult extends TotState {
  matches: GameFace[];
}

export interface TotMatches {
  people: GameFace[];
}

export interface TotSomeone {
  card: { pair: string; person: GameFace } | null;
}

export interface TotSomeoneResult {
  same: boolean;
  theirs: TotOption;
}

export interface FocusState {
  current: { job: string | null; birthMonthIn: CalendarMonth | null } | null;
  /** Counts as true when absent. */
  notesOn?: boolean;
}

export type FocusPatch = { job: string | null; birthMonth: CalendarMonth | null } | { notesOn: boolean };

export interface BirthdayState {
  /** It is the member's birthday, and they have not seen the greeting yet. */
  greeting: boolean;
  firstName: string | null;
  tellOthers: boolean;
}

export type NotesQuota = Pick<FocusState, 'notesOn'>;

/** The longest note that goes with interest, in UTF-16 units. */
export const NOTE_MAX = 120;
