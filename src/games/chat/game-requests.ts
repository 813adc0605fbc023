import { hashKey, type Mutation, type MutationKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';

import { chatApi } from '@/core/chat/chat-api';
import { answerOf, holds } from '@/core/confirmed';
import { isToneCheck } from '@/core/errors';
import { onMemberForgotten, useMemberId } from '@/core/member';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { keptForMember, readJSON, writeJSON } from '@/core/storage';
import { track } from '@/core/telemetry/analytics';
import type { GameInvitation, GameMove, GameView, ThreadGameKind } from '@/core/wire/games';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { gamesWire } from './games-api';

export interface Play {
  threadId: string;
  gameId: string;
  kind: ThreadGameKind;
  move: GameMove;
  clientMoveId?: string;
}

export interface Invite {
  threadId: string;
  invitation: GameInvitation;
  clientId: string;
}

const MOVE = 'move';
const INVITE = 'invite';
const ANSWERS: GameMove['type'][] = ['answer', 'guess', 'song', 'xo', 'bottle'];

export const moveKey = (gameId: string): MutationKey => [MOVE, gameId];
export const inviteKey = (threadId: string): MutationKey => [INVITE, threadId];

const refresh = (queryKey: readonly unknown[]) => queryClient.invalidateQueries({ queryKey });

/** Where its answer is lost, a move has arrived if the game has gone on since. */
function play({ gameId, move, clientMoveId }: Play): Promise<unknown> {
  const before = queryClient.getQueryData<GameView>(keys.chat.game(gameId));
  return answerOf(gamesWire.move(gameId, move, clientMoveId), async () => {
    const { view } = await gamesWire.game(gameId);
    return before && !holds(view, before) ? view : undefined;
  });
}

const invite = ({ threadId, invitation, clientId }: Invite): Promise<unknown> =>
  answerOf(gamesWire.invite(threadId, invitation, clientId), async () =>
    (await chatApi.messages(threadId)).items.find((message) => message.clientId === clientId),
  );

// Set here and not by the cards: one that waits for a connection outlives its card, and the app's run.
queryClient.setMutationDefaults([MOVE], {
  mutationFn: play,
  onSuccess(_answer, { threadId, gameId, kind, move }: Play) {
    if (ANSWERS.includes(move.type)) track('game_answer', { game: kind });
    void refresh(keys.chat.thread(threadId));
    // Waited for: until then the card would offer the turn that was just taken.
    return refresh(keys.chat.game(gameId));
  },
  onError: (_error, { gameId }: Play) => void refresh(keys.chat.game(gameId)),
});

queryClient.setMutationDefaults([INVITE], {
  mutationFn: invite,
  onSuccess(_answer, { threadId, invitation }: Invite) {
    track('game_start', { game: invitation.kind });
    return refresh(keys.chat.thread(threadId));
  },
  onError: (_error, { threadId }: Invite) => void refresh(keys.chat.thread(threadId)),
});

const STORED = 'games.waiting.v1';

type Waiting = Record<string, { mutationKey: MutationKey; variables: unknown }>;

/** What waits for a connection. */
let waiting = readJSON<Waiting>(keptForMember, STORED, {});
onMemberForgotten(() => (waiting = {}));

const cache = queryClient.getMutationCache();

function keyOf({ options }: Mutation<any, any, any>): MutationKey | null {
  const key = options.mutationKey;
  return key && (key[0] === MOVE || key[0] === INVITE) ? key : null;
}

cache.subscribe((event) => {
  const mutationKey = event.type === 'updated' && keyOf(event.mutation);
  if (!mutationKey) return;
  const { isPaused, variables } = event.mutation.state;
  const name = hashKey(mutationKey);
  if (isPaused === name in waiting) return;
  const { [name]: _gone, ...others } = waiting;
  waiting = isPaused ? { ...others, [name]: { mutationKey, variables } } : others;
  writeJSON(keptForMember, STORED, waiting);
});

export const anyMoveWaits = (): boolean => Object.keys(waiting).length > 0;
export const onMoves = (listener: () => void): (() => void) => cache.subscribe(listener);

function resume(): void {
  for (const { mutationKey, variables } of Object.values(waiting)) {
    if (cache.find({ mutationKey, status: 'pending' })) continue;
    cache
      .build(queryClient, { mutationKey })
      .execute(variables)
      .catch(() => {});
  }
}

/** For the life of the app: sends what waited when it ended, and tells of every move that failed. */
export function useGameRequests(): void {
  const member = useMemberId();
  useEffect(() => {
    if (member !== null) resume();
  }, [member]);

  const showError = useApiErrorToast();
  const tell = useEffectEvent((error: unknown) => showError(error));
  useEffect(
    () =>
      cache.subscribe((event) => {
        if (event.type !== 'updated' || event.action.type !== 'error') return;
        const key = keyOf(event.mutation);
        // Whoever answers the bottle is asked whether they mean it.
        const asked = key?.[0] === MOVE && isToneCheck(event.action.error);
        if (key && !asked) tell(event.action.error);
      }),
    [],
  );
}
