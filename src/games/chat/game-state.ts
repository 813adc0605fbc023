import {
  useIsMutating,
  useMutation,
  useMutationState,
  type MutateOptions,
  type MutationKey,
} from '@tanstack/react-query';
import { useState } from 'react';

import { newClientId } from '@/core/client-id';
import { useMemberQuery } from '@/core/member-query';
import { askOn, queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { GameInvitation, GameMove, GameView, ThreadGameKind } from '@/core/wire/games';

import { inviteKey, moveKey, type Invite, type Play } from './game-requests';
import { gamesWire } from './games-api';
import { createMoveIds } from './move-ids';

const FRESH_MS = 2_000;

const isHistory = ({ superseded, status }: GameView) =>
  superseded === true && status !== 'invited' && status !== 'active';

/** `initial` came with a page of any age: it is drawn at once, and read again if it can have changed. */
export function useGame(gameId: string, initial: GameView | null): GameView | undefined {
  return useMemberQuery({
    queryKey: keys.chat.game(gameId),
    queryFn: async () => (await gamesWire.game(gameId)).view,
    enabled: gameId !== '',
    initialData: initial ?? undefined,
    initialDataUpdatedAt: 0,
    refetchInterval: askOn,
    staleTime: ({ state }) => (state.data && isHistory(state.data) ? Infinity : FRESH_MS),
  }).data;
}

/** Known at once, while a second tap can come before the controls are drawn as busy. */
const underWay = (mutationKey: MutationKey) => queryClient.isMutating({ mutationKey }) > 0;

export type MoveCallbacks = MutateOptions<unknown, Error, Play>;

/** The moves of one game, one at a time. `round` is that of the bottle. */
export function useGameMove(threadId: string, gameId: string, kind: ThreadGameKind, round?: number) {
  const [ids] = useState(createMoveIds);
  const mutationKey = moveKey(gameId);
  const { mutate } = useMutation<unknown, Error, Play>({ mutationKey });

  // Asked of the cache: a move that waits for a connection outlives the card that made it.
  const sending = useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => (state.variables as Play).move,
  }).at(0);

  function move(next: GameMove, callbacks?: MoveCallbacks): void {
    if (underWay(mutationKey)) return;
    const play = { threadId, gameId, kind, move: next, clientMoveId: ids.idFor(next, round) };
    mutate(play, {
      ...callbacks,
      onSuccess(...arrived) {
        ids.arrived();
        callbacks?.onSuccess?.(...arrived);
      },
    });
  }
  return { move, sending: sending ?? null };
}

/** The invitations in a conversation, one at a time, whoever sends them: a card, the picker or a composer. */
export function useInvite(threadId: string) {
  const mutationKey = inviteKey(threadId);
  const { mutate } = useMutation<unknown, Error, Invite>({ mutationKey });

  function invite(invitation: GameInvitation, onSuccess?: () => void): void {
    if (!underWay(mutationKey)) mutate({ threadId, invitation, clientId: newClientId() }, { onSuccess });
  }
  return { invite, inviting: useInvitesUnderWay(threadId) > 0 };
}

export const useInvitesUnderWay = (threadId: string): number =>
  useIsMutating({ mutationKey: inviteKey(threadId) });
