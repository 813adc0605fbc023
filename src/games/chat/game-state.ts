import {
  useIsMutating,
  useMutation,
  useMutationState,
  type MutateOptions,
  type MutationKey,
} from '@tanstack/react-query';
import { useState } from 'react';

import { track } from '@/core/telemetry/analytics';
import { newClientId } from '@/core/client-id';
import { ApiError } from '@/core/errors';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { GameInvitation, GameMove, GameView, ThreadGameKind } from '@/core/wire/games';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { gamesWire } from './games-api';
import { createMoveIds } from './move-ids';

const FRESH_MS = 2_000;
const ANSWERS: GameMove['type'][] = ['answer', 'guess', 'song', 'xo', 'bottle'];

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
    staleTime: ({ state }) => (state.data && isHistory(state.data) ? Infinity : FRESH_MS),
  }).data;
}

const refresh = (queryKey: readonly unknown[]) => queryClient.invalidateQueries({ queryKey });

/** Known at once, while a second tap can come before the controls are drawn as busy. */
const underWay = (mutationKey: MutationKey) => queryClient.isMutating({ mutationKey }) > 0;

export const isToneCheck = (error: unknown): boolean =>
  error instanceof ApiError && error.code === 'tone_check';

export type MoveCallbacks = MutateOptions<unknown, Error, GameMove>;

/** The moves of one game, one at a time. `round` is that of the bottle. */
export function useGameMove(threadId: string, gameId: string, kind: ThreadGameKind, round?: number) {
  const showError = useApiErrorToast();
  const [ids] = useState(createMoveIds);
  const mutationKey = ['move', gameId];

  const { mutate } = useMutation({
    mutationKey,
    mutationFn: (move: GameMove) => gamesWire.move(gameId, move, ids.idFor(move, round)),
    onSuccess(_answer, { type }) {
      ids.arrived();
      if (ANSWERS.includes(type)) track('game_answer', { game: kind });
      void refresh(keys.chat.thread(threadId));
      // Waited for: until then the card would offer the turn that was just taken.
      return refresh(keys.chat.game(gameId));
    },
    onError(error) {
      void refresh(keys.chat.game(gameId));
      if (!isToneCheck(error)) showError(error);
    },
  });

  // Asked of the cache: a move that waits for a connection outlives the card that made it.
  const sending = useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => state.variables as GameMove,
  }).at(0);

  function move(next: GameMove, callbacks?: MoveCallbacks): void {
    if (!underWay(mutationKey)) mutate(next, callbacks);
  }
  return { move, sending: sending ?? null };
}

const inviteKey = (threadId: string) => ['invite', threadId];

export function useInvite(threadId: string) {
  const showError = useApiErrorToast();
  const { mutate, isPending } = useMutation({
    mutationKey: inviteKey(threadId),
    mutationFn: (invitation: GameInvitation) => gamesWire.invite(threadId, invitation, newClientId()),
    onSuccess(_answer, { kind }) {
      track('game_start', { game: kind });
      return refresh(keys.chat.thread(threadId));
    },
    onError: (error) => showError(error),
  });

  function invite(invitation: GameInvitation, onSuccess?: () => void): void {
    if (!underWay(inviteKey(threadId))) mutate(invitation, { onSuccess });
  }
  return { invite, inviting: isPending };
}

/** Whoever has sent them: a card, the picker or a composer. */
export const useInvitesUnderWay = (threadId: string): number =>
  useIsMutating({ mutationKey: inviteKey(threadId) });
