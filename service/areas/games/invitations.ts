import type { FastifyRequest } from 'fastify';

import { THREAD_GAME_KINDS } from '@/core/wire/games';

import { fieldsOf, oneOf } from '../../kit/fields';
import { newId } from '../../kit/ids';
import { refuse } from '../../kit/refusal';
import type { Service } from '../../kit/service';
import { tehranDate } from '../../kit/time';
import { mayWrite, repeated } from '../chat/asked';
import { addMessage, peerIn, type Conversation } from '../chat/conversations';
import { detailOf } from '../chat/views';
import type { Member } from '../members';
import { weekOf } from './kinds/gifts';
import { words } from './kinds/rules';
import { tellPlayers } from './moves';
import { gamesOf, latestLike, RULES, statusOf, type Game, type PlayedKind } from './records';

const INVITATIONS_A_DAY = 20;

/** Why the game before it leaves no room for one of this kind. */
function obstacle(service: Service, kind: PlayedKind, before: Game): string | undefined {
  const status = statusOf(service, before);
  if (status === 'invited') return 'invitation_pending';
  if (kind !== 'playlist') return status === 'active' ? 'game_in_progress' : undefined;
  const taken = status === 'active' || status === 'done';
  return taken && weekOf(before.sentAt) === weekOf(service.now()) ? 'playlist_this_week' : undefined;
}

function refuseOverLimit(service: Service, conversation: Conversation, host: Member, kind: PlayedKind): void {
  const today = Object.values(gamesOf(service)).filter(
    ({ players, sentAt }) => players.host === host.id && tehranDate(sentAt) === tehranDate(service.now()),
  );
  if (kind === 'birthday_card') {
    if (!detailOf(service, conversation, host).peerBirthday) refuse(409, 'game_unavailable');
    if (today.some((game) => game.kind === kind && game.threadId === conversation.id)) {
      refuse(409, 'birthday_card_sent');
    }
  } else if (today.length >= INVITATIONS_A_DAY) {
    refuse(429, 'game_invite_limit');
  }
}

export function invite(
  service: Service,
  conversation: Conversation,
  host: Member,
  invitation: Pick<FastifyRequest, 'body'>,
): Game {
  const { kind, clientId } = fieldsOf(invitation, { kind: oneOf(THREAD_GAME_KINDS), clientId: words(64) });
  const sent = repeated(service, conversation, host, clientId);
  if (sent?.gameId) return gamesOf(service)[sent.gameId];

  mayWrite(conversation, host);
  if (kind === 'two_glances') refuse(410, 'game_retired');
  const before = latestLike(service, conversation, kind);
  const inTheWay = before && obstacle(service, kind, before);
  if (inTheWay) refuse(409, inTheWay);
  refuseOverLimit(service, conversation, host, kind);

  const game: Game = {
    id: newId('g'),
    threadId: conversation.id,
    kind,
    players: { host: host.id, guest: peerIn(service, conversation, host.id).id },
    status: kind === 'birthday_card' ? 'done' : 'invited',
    sentAt: service.now(),
    movedAt: service.now(),
    state: RULES[kind].start(invitation, { service, host }),
    taken: [],
  };
  gamesOf(service)[game.id] = game;
  addMessage(service, conversation, host, { kind: 'game', body: '', clientId, gameId: game.id });
  tellPlayers(service, game);
  // It is superseded now.
  if (before) tellPlayers(service, before);
  return game;
}
