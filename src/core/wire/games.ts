/*
 * Describes the games of a conversation from three sides: the state that is displayed
 * (`GameView`), what starts a game (`GameInvitation`) and the steps sent during it (`GameMove`).
 * Each is a union told apart by one text field, `kind` for views and invitations and `type` for
 * moves, so code narrows on that field before it reads the others. `GameView` joins the shared
 * `GameCommon` with the fields of one kind, and `GameOf` and `KindFields` take a single kind out
 * again.
 */
import type { MessageFlag } from './common';

export const THREAD_GAME_KINDS = [
  'two_glances',
  'two_truths',
  'this_or_that',
  'guess_answer',
  'finish_line',
  'three_photos',
  'playlist',
  'birthday_card',
  'xo',
  'bottle',
] as const;
export type ThreadGameKind = (typeof THREAD_GAME_KINDS)[number];

export type ThreadGameStatus =
  'invited' | 'active' | 'declined' | 'done' | 'closed' | 'expired' | 'unavailable';

/**
 * `KindFields` removes exactly these keys, so a field added here disappears from it:
 * `KindFields<'xo'>` keeps `kind`, `mark`, `board`, `outcome` and `line`.
 */
interface GameCommon {
  id: string;
  status: ThreadGameStatus;
  invitedByMe: boolean;
  yourTurn: boolean;
  /** A newer game has taken this one's place. */
  superseded?: boolean;
  sentAt?: string | null;
  /** An invitation counts as expired from then on, whatever its status says. */
  expiresAt?: string | null;
}

export interface BottleQuestion {
  key: string;
  fa: string;
  en: string;
}

export interface BottleRound {
  spunByMe: boolean;
  /** The question goes to the member. */
  toMe: boolean;
  question: BottleQuestion;
  answer: string | null;
  skipped: boolean;
  flags?: MessageFlag[];
}

export type GameView = GameCommon &
  (
    | {
        kind: 'two_glances';
        cards: string[];
        question: string | null;
        myAnswer: string | null;
        theirAnswer: string | null;
      }
    | {
        kind: 'two_truths';
        lines: string[];
        lie: number | null;
        guess: number | null;
        why?: string | null;
      }
    | {
        kind: 'xo';
        mark: 'x' | 'o';
        /** In row order; a free cell is the empty text. */
        board: ('x' | 'o' | '')[];
        outcome: 'three_in_a_row' | 'draw' | null;
        /** The winning cells; the first one names the winner. */
        line: number[] | null;
      }
    | { kind: 'bottle'; nextSpinIsMine: boolean; rounds: number; round: BottleRound | null }
    | {
        kind: 'this_or_that';
        total: number;
        next: string | null;
        answered: number;
        revealed: { pair: string; mine: string; theirs: string }[];
      }
    | {
        kind: 'guess_answer';
        card: string;
        options: string[];
        mySide: string | null;
        own: string | null;
        guess: string | null;
      }
    | {
        kind: 'finish_line';
        line: string;
        myEnding: string | null;
        theirEnding: string | null;
      }
    | {
        kind: 'three_photos';
        prompt: string;
        photos: (string | null)[];
        answer: number | null;
        story: string | null;
        guess: number | null;
      }
    | {
        kind: 'playlist';
        week: string;
        songs: { mine: boolean; title: string; artist: string }[];
      }
    | { kind: 'birthday_card'; design: string; text: string }
  );

/**
 * Picks the one member of the union whose `kind` matches. A kind listed in `THREAD_GAME_KINDS`
 * without a member in `GameView` would give `never` here, so add both together.
 */
export type GameOf<Kind extends ThreadGameKind> = Extract<GameView, { kind: Kind }>;

/** What only a game of this kind has. */
export type KindFields<Kind extends ThreadGameKind = ThreadGameKind> = Kind extends unknown
  ? Omit<GameOf<Kind>, keyof GameCommon>
  : never;

export const BOTTLE_ANSWER_MAX = 200;
export const TRUTH_LINE_MAX = 80;
export const TRUTH_WHY_MAX = 120;
export const ENDING_MAX = 90;
export const STORY_MIN = 2;
export const STORY_MAX = 200;
export const SONG_FIELD_MAX = 60;
export const BIRTHDAY_TEXT_MAX = 120;

/**
 * Limits what an invitation may send. The 'three_photos' view types its `prompt` as plain text, so
 * a received value is not guaranteed by the compiler to be in this list.
 */
export const PHOTO_PROMPTS = ['low_then_better', 'happiest', 'surprised', 'proud', 'calm'] as const;
export type PhotoPrompt = (typeof PHOTO_PROMPTS)[number];

export const BIRTHDAY_DESIGNS = ['tea', 'mountain', 'poem'] as const;
export type BirthdayDesign = (typeof BIRTHDAY_DESIGNS)[number];

/**
 * `why` is required when the game is written, though the 'two_truths' view may lack it or hold
 * null.
 */
export interface Truths {
  lines: string[];
  lie: number;
  why: string;
}

export interface PhotoStory {
  prompt: PhotoPrompt;
  /** Which of the member's first three photos it is about. */
  photo: number;
  text: string;
}

/**
 * Shared by the 'playlist' invitation and the 'song' move, so a field added here is demanded in
 * both.
 */
export interface Song {
  title: string;
  artist: string;
}

export interface BirthdayWish {
  design: BirthdayDesign;
  text: string;
}

type ComposedInvitation =
  | ({ kind: 'two_truths' } & Truths)
  | ({ kind: 'three_photos' } & PhotoStory)
  | ({ kind: 'playlist' } & Song)
  | ({ kind: 'birthday_card' } & BirthdayWish);

/** The kinds whose invitation has to be written first. */
export type ComposedKind = ComposedInvitation['kind'];

/**
 * A kind outside `ComposedKind` is sent by name alone: { kind: 'xo' } is complete, while { kind:
 * 'playlist' } does not compile without `title` and `artist`. A member added to
 * `ComposedInvitation` leaves the bare branch by itself.
 */
export type GameInvitation = ComposedInvitation | { kind: Exclude<ThreadGameKind, ComposedKind> };

export const BOTTLE_ACTIONS = ['spin', 'answer', 'skip'] as const;

/**
 * Merged into the 'bottle' move, where `type` goes into the path and `action` into the body, as in
 * { type: 'bottle', action: 'spin' }.
 */
export interface BottleStep {
  action: (typeof BOTTLE_ACTIONS)[number];
  answer?: string;
  confirmTone?: boolean;
}

/** `type` is the last part of the request's path, the rest its body. */
export type GameMove =
  | { type: 'accept' | 'decline' | 'withdraw' | 'finish' }
  | { type: 'answer'; question: string; answer: string }
  | { type: 'guess'; index: number }
  | ({ type: 'song' } & Song)
  | { type: 'xo'; cell: number }
  | ({ type: 'bottle' } & BottleStep);
