import type { GameMove } from '@/core/wire/games';

import { refuse } from '../../kit/refusal';
import type { Service } from '../../kit/service';
import { refuseIfClosed } from '../chat/asked';
import { conversationsOf } from '../chat/conversations';
import { membersOf } from '../members';
import { notify } from '../notices';
import { illegal, other, type Side } from './kinds/rules';
import { RULES, statusOf, waitsFor, type Game } from './records';

/** Whose word each is, and what it makes of an invitation. */
const REPLIES = {
  accept: { by: 'guest', status: 'active' },
  decline: { by: 'guest', status: 'declined' },
  withdraw: { by: 'host', status: 'closed' },
} as const;

export const tellPlayers = (service: Service, { id, threadId, players }: Game): void =>
  void service.sockets.to(Object.values(players)).emit('game', { threadId, gameId: id });

function reply(service: Service, game: Game, side: Side, word: keyof typeof REPLIES): void {
  const status = statusOf(service, game);
  if (side !== REPLIES[word].by) refuse(409, 'not_your_turn');
  if (status === 'expired') refuse(409, 'invitation_expired');
  if (status === 'closed') refuse(409, 'game_unavailable');
  if (status !== 'invited') refuse(409, 'already_responded');
  game.status = REPLIES[word].status;
}

function play(service: Service, game: Game, side: Side, move: GameMove): void {
  const status = statusOf(service, game);
  if (move.type === 'finish') {
    if (game.kind !== 'bottle') illegal('kind');
    // Both may have had enough at the same moment.
    if (status !== 'active' && status !== 'done') refuse(409, 'game_unavailable');
    game.status = 'done';
    return;
  }
  if (status !== 'active') refuse(409, 'game_unavailable');
  if (!waitsFor(service, game).includes(side)) refuse(409, 'not_your_turn');
  RULES[game.kind].play(game.state, side, move);
  if (!waitsFor(service, game).length) game.status = 'done';
}

/** Only the app knows whether they are looking at the game; it then keeps quiet. */
function callBack(service: Service, game: Game, side: Side): void {
  const member = membersOf(service)[game.players[side]];
  const { id: userId, firstName: name } = membersOf(service)[game.players[other(side)]];
  notify(service, member, {
    kind: 'game_chat_turn',
    title:
      game.status === 'done'
        ? { fa: `بازیت با ${name} تموم شد`, en: `Your game with ${name} is over` }
        : { fa: `تو بازی با ${name} نوبت توئه`, en: `Your turn in the game with ${name}` },
    payload: { name, userId, threadId: game.threadId },
    destination: { screenId: 'APP-CHAT-GAME-INVITE', params: { conversationId: game.threadId } },
    dot: { tab: 'home', rowKey: `thread:${game.threadId}` },
    replaces: true,
  });
}

/** Only a move that can rightly be made twice in a game needs an id; the others are known by what they say. */
export function makeMove(service: Service, game: Game, side: Side, move: GameMove, moveId?: string): void {
  const known = `${side} ${moveId ?? JSON.stringify(move)}`;
  if (game.taken.includes(known)) return;
  refuseIfClosed(conversationsOf(service)[game.threadId]);

  const peer = other(side);
  const wasDue = waitsFor(service, game).includes(peer);
  const wasOver = game.status === 'done';
  const { type } = move;
  if (type === 'accept' || type === 'decline' || type === 'withdraw') reply(service, game, side, type);
  else play(service, game, side, move);

  game.taken.push(known);
  game.movedAt = service.now();
  tellPlayers(service, game);
  const news = game.status === 'done' ? !wasOver : !wasDue && waitsFor(service, game).includes(peer);
  if (news) callBack(service, game, peer);
}
