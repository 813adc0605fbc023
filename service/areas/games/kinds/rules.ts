import { randomInt } from 'node:crypto';
import type { FastifyRequest } from 'fastify';

import type { GameMove, KindFields } from '@/core/wire/games';

import { refuse } from '../../../kit/refusal';
import type { Service } from '../../../kit/service';
import type { Person } from '../../../people/people';
import type { Member } from '../../members';

/** The host has sent the invitation. */
export type Side = 'host' | 'guest';

export const other = (side: Side): Side => (side === 'host' ? 'guest' : 'host');

export interface Table {
  service: Service;
  host: Member;
}

/** One kind of game. Its state is plain data and never leaves the service: each side gets a view. */
export interface Rules<State = unknown> {
  start(invitation: Pick<FastifyRequest, 'body'>, table: Table): State;
  /** Who may move now; nobody once the game is over. */
  toMove(state: State): Side[];
  /** Changes the state, or refuses and leaves it. It is that side's turn. */
  play(state: State, side: Side, move: GameMove): void;
  view(state: State, side: Side, table: Table): KindFields;
  /** What one of the town does on their turn. */
  choose(state: State, side: Side, person: Person): GameMove;
}

export function illegal(field: string): never {
  refuse(400, 'invalid_request', { field });
}

export const anyOf = <T>(values: readonly T[]): T => values[randomInt(values.length)];

/** A text of at most this length that says something. */
export const words =
  (max: number, min = 1) =>
  (value: unknown): value is string =>
    typeof value === 'string' && value.trim().length >= min && value.length <= max;
