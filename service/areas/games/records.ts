import type { GameView, ThreadGameKind, ThreadGameStatus } from '@/core/wire/games';

import type { Service } from '../../kit/service';
import { DAY, iso } from '../../kit/time';
import type { Conversation } from '../chat/conversations';
import { membersOf } from '../members';
import { bottle } from './kinds/bottle';
import { birthdayCard, playlist } from './kinds/gifts';
import { threePhotos, twoTruths } from './kinds/one-of-three';
import { finishLine, guessAnswer } from './kinds/one-question';
import type { Rules, Side } from './kinds/rules';
import { thisOrThat } from './kinds/this-or-that';
import { xo } from './kinds/xo';

const INVITATION_STANDS = DAY;
/** There is no timer on a move, but a forgotten game must not keep new ones out for ever. */
const PUT_AWAY_AFTER = 3 * DAY;

export type PlayedKind = Exclude<ThreadGameKind, 'two_glances'>;

export const RULES: Record<PlayedKind, Rules> = {
  xo,
  bottle,
  this_or_that: thisOrThat,
  guess_answer: guessAnswer,
  finish_line: finishLine,
  two_truths: twoTruths,
  three_photos: threePhotos,
  playlist,
  birthday_card: birthdayCard,
};

export interface Game {
  id: string;
  threadId: string;
  kind: PlayedKind;
  players: Record<Side, string>;
  /** As of the last move; `statusOf` adds what time has done since. */
  status: ThreadGameStatus;
  sentAt: number;
  movedAt: number;
  state: unknown;
  /** The moves that have counted, so that one sent again counts once. */
  taken: string[];
}

export const gamesOf = (service: Service) => service.table<Game>('games');

/** Oldest first. */
const gamesIn = (service: Service, { messages }: Conversation): Game[] =>
  messages.flatMap(({ gameId }) => (gameId ? gamesOf(service)[gameId] : []));

export const sideOf = ({ players }: Game, memberId: string): Side =>
  players.host === memberId ? 'host' : 'guest';

export function statusOf(service: Service, { status, movedAt }: Game): ThreadGameStatus {
  const idle = service.now() - movedAt;
  if (status === 'invited' && idle >= INVITATION_STANDS) return 'expired';
  return status === 'active' && idle >= PUT_AWAY_AFTER ? 'closed' : status;
}

/** Who is expected to act now. */
export function waitsFor(service: Service, game: Game): Side[] {
  const status = statusOf(service, game);
  if (status === 'invited') return ['guest'];
  return status === 'active' ? RULES[game.kind].toMove(game.state) : [];
}

/** Songs and birthday cards go beside whatever is being played. */
const isGift = (kind: PlayedKind): boolean => kind === 'playlist' || kind === 'birthday_card';

/** The newest game in this kind's place: each gift has a place of its own, the others share one. */
export const latestLike = (service: Service, conversation: Conversation, kind: PlayedKind) =>
  gamesIn(service, conversation).findLast((game) => (isGift(kind) ? game.kind === kind : !isGift(game.kind)));

export const openGame = (service: Service, conversation: Conversation): Game | undefined =>
  gamesIn(service, conversation).find((game) => !isGift(game.kind) && waitsFor(service, game).length);

export function gameView(
  service: Service,
  conversation: Conversation,
  gameId: string,
  viewerId: string,
): GameView {
  const game = gamesOf(service)[gameId];
  const side = sideOf(game, viewerId);
  return {
    id: game.id,
    status: statusOf(service, game),
    invitedByMe: side === 'host',
    yourTurn: waitsFor(service, game).includes(side),
    superseded: latestLike(service, conversation, game.kind) !== game,
    sentAt: iso(game.sentAt),
    expiresAt: game.status === 'invited' ? iso(game.sentAt + INVITATION_STANDS) : null,
    ...RULES[game.kind].view(game.state, side, { service, host: membersOf(service)[game.players.host] }),
  };
}
