import { randomUUID } from 'node:crypto';

import type { GameMove } from '@/core/wire/games';

import type { Service } from '../../kit/service';
import { SECOND } from '../../kit/time';
import { personOf, type Person } from '../../people/people';
import { conversationsOf } from '../chat/conversations';
import { membersOf } from '../members';
import type { Side } from './kinds/rules';
import { makeMove } from './moves';
import { RULES, waitsFor, type Game, type PlayedKind } from './records';

const THINKS = { quick: 2 * SECOND, slow: 6 * SECOND };

/** Those who write little pass on these. */
const WORDY: PlayedKind[] = ['bottle', 'finish_line'];

function choice(game: Game, side: Side, person: Person): GameMove {
  if (game.status === 'active') return RULES[game.kind].choose(game.state, side, person);
  return { type: person.manner.writes === 'little' && WORDY.includes(game.kind) ? 'decline' : 'accept' };
}

function canGoOn(service: Service, { threadId }: Game): boolean {
  const { endedBy, blockedBy, members } = conversationsOf(service)[threadId];
  return !endedBy && !blockedBy && members.every((id) => membersOf(service)[id]);
}

/** Where the game waits for one of the town, they act after a moment's thought. */
export function letTownPlay(service: Service, game: Game): void {
  for (const side of waitsFor(service, game)) {
    const person = personOf({ id: game.players[side] });
    if (!person) continue;
    service.later(THINKS[person.manner.replies], () => {
      if (!canGoOn(service, game) || !waitsFor(service, game).includes(side)) return;
      makeMove(service, game, side, choice(game, side, person), randomUUID());
      letTownPlay(service, game);
    });
  }
}
