import type { FastifyRequest } from 'fastify';

import { BOTTLE_ACTIONS, type BottleStep, type GameMove, type GameView, type Song } from '@/core/wire/games';

import { fieldsOf, flag, integer, oneOf, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { asked } from '../chat/asked';
import { conversationsWith } from '../chat/conversations';
import { signedIn } from '../members';
import { invite } from './invitations';
import { SONG } from './kinds/gifts';
import { words } from './kinds/rules';
import { makeMove } from './moves';
import { gamesOf, gameView, sideOf } from './records';
import { letTownPlay } from './town';

type WithId = FastifyRequest<{ Params: { id: string } }>;

/** Reads each move from its request. */
const MOVES: Record<GameMove['type'], (request: WithId) => GameMove> = {
  accept: () => ({ type: 'accept' }),
  decline: () => ({ type: 'decline' }),
  withdraw: () => ({ type: 'withdraw' }),
  finish: () => ({ type: 'finish' }),
  answer: (request) => ({ type: 'answer', ...fieldsOf(request, { question: text, answer: text }) }),
  guess: (request) => ({ type: 'guess', ...fieldsOf(request, { index: integer }) }),
  song: (request) => ({ type: 'song', ...fieldsOf<Song>(request, SONG) }),
  xo: (request) => ({ type: 'xo', ...fieldsOf(request, { cell: integer }) }),
  bottle: (request) => ({
    type: 'bottle',
    ...fieldsOf<BottleStep>(request, {
      action: oneOf(BOTTLE_ACTIONS),
      answer: optional(text),
      confirmTone: optional(flag),
    }),
  }),
};

export const games: Area = ({ api }, service) => {
  /** The game of the request's path; someone else's counts as none. */
  function askedGame(request: WithId) {
    const me = signedIn(request);
    const game = gamesOf(service)[request.params.id];
    const conversation = conversationsWith(service, me).find(({ id }) => id === game?.threadId);
    if (!conversation) refuse(404, 'game_not_found');
    return { me, game, conversation };
  }

  api.post('/chat/threads/:id/games', (request: WithId) => {
    const { me, conversation } = asked(service, request);
    const game = invite(service, conversation, me, request);
    letTownPlay(service, game);
    return { gameId: game.id };
  });

  api.get('/chat/games/:id', (request: WithId): { view: GameView } => {
    const { me, game, conversation } = askedGame(request);
    return { view: gameView(service, conversation, game.id, me.id) };
  });

  for (const [type, read] of Object.entries(MOVES)) {
    api.post(`/chat/games/:id/${type}`, (request: WithId) => {
      const { me, game } = askedGame(request);
      const hasId = type === 'xo' || type === 'bottle';
      const moveId = hasId ? fieldsOf(request, { clientMoveId: words(64) }).clientMoveId : undefined;
      makeMove(service, game, sideOf(game, me.id), read(request), moveId);
      letTownPlay(service, game);
      return { gameId: game.id };
    });
  }

  // The town's thinking doesn't outlive a restart.
  for (const game of Object.values(gamesOf(service))) letTownPlay(service, game);
};
