import type { Gender } from '@/core/wire/common';
import type { GameMove, GameOf, ThreadGameKind } from '@/core/wire/games';

import type { MoveCallbacks } from './game-state';
import type { Shell } from './kit/CardShell';

export interface CardContext {
  peerName: string;
  gender: Gender | null;
  /** The conversation allows no more play. */
  closed: boolean;
  superseded: boolean;
  move: (move: GameMove, callbacks?: MoveCallbacks) => void;
  /** The move that is on its way. */
  sending: GameMove | null;
  /** A move or a new invitation is on its way. */
  busy: boolean;
  /** Starts another game of this kind. */
  again: () => void;
}

export interface BodyProps<Kind extends ThreadGameKind> {
  v: GameOf<Kind>;
  ctx: CardContext;
}

/** For a kind that draws its own frame. */
export interface CardProps<Kind extends ThreadGameKind> extends BodyProps<Kind> {
  shell: Shell;
}
