import type { QueryKey, UseQueryOptions } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';

import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { track } from '@/core/telemetry/analytics';

interface AnyRound {
  kind: 'round';
  id: string;
}

const isRound = <State extends { kind: string }>(
  state: State | null | undefined,
): state is Extract<State, AnyRound> => state?.kind === 'round';

/**
 * The round that a guessing game plays. From the guess on it stays until the member moves on, whatever is read
 * meanwhile: on a return to the app or after a block the cache already holds the next one.
 */
export function useRound<State extends AnyRound | { kind: string }, Key extends QueryKey>(
  game: 'glance' | 'said',
  options: UseQueryOptions<State, Error, State, Key>,
) {
  const query = useMemberQuery(options);
  const [held, setHeld] = useState<Extract<State, AnyRound> | null>(null);
  /** The round played last. The cache holds it until the next answer, which may well offer it again. */
  const [over, setOver] = useState<{ id: string; readAt: number } | null>(null);

  const cached = query.data;
  const passed = isRound(cached) && cached.id === over?.id && query.dataUpdatedAt === over.readAt;
  const state = held ?? (passed ? undefined : cached);
  const round = isRound(state) ? state : null;

  const started = useRef<string>(undefined);
  const id = round?.id;
  useEffect(() => {
    if (!id || started.current === id) return;
    started.current = id;
    track('game_start', { game });
  }, [id, game]);

  return {
    state,
    round,
    /** Just played, and still there while the next one is on its way. */
    played: passed ? cached : null,
    /** As a first load, also for the next round. */
    query: {
      ...query,
      data: state,
      status: state ? 'success' : query.isError ? 'error' : 'pending',
    } as const,
    hold: () => setHeld(round),
    /** Both this game and the hub's counts are read again. */
    refresh() {
      void queryClient.invalidateQueries({ queryKey: keys.games.hub });
      void queryClient.invalidateQueries({ queryKey: options.queryKey, exact: true });
    },
    end() {
      setHeld(null);
      const readAt = queryClient.getQueryState(options.queryKey)?.dataUpdatedAt;
      if (id && readAt) setOver({ id, readAt });
    },
  };
}
