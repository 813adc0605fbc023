import { http } from '@/core/http';
import { path } from '@/core/path';
import type { GameInvitation, GameMove, GameView } from '@/core/wire/games';

export const gamesWire = {
  game: (gameId: string) => http.get<{ view: GameView }>(path`/chat/games/${gameId}`),

  invite: (threadId: string, invitation: GameInvitation, clientId: string) =>
    http.tell('POST', path`/chat/threads/${threadId}/games`, { ...invitation, clientId }),

  move(gameId: string, { type, ...fields }: GameMove, clientMoveId?: string) {
    const body = Object.keys(fields).length ? { ...fields, clientMoveId } : undefined;
    return http.tell('POST', path`/chat/games/${gameId}/${type}`, body);
  },
};
