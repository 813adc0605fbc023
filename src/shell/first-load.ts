import { useIsFocused, type Href } from 'expo-router';
import { useEffect } from 'react';

import { readMissing } from '@/core/query-client';
import { useSystem } from '@/core/system';

export type FirstLoadState = 'content' | 'loading' | 'network' | 'server' | 'refused';

/** What of a query's result decides about a first load. */
export interface QueryLike {
  data: unknown;
  status: 'pending' | 'success' | 'error';
  fetchStatus: 'fetching' | 'paused' | 'idle';
  error: unknown;
  errorUpdatedAt: number;
  refetch: () => unknown;
}

export function firstLoadState({
  data,
  status,
  fetchStatus,
  error,
}: Pick<QueryLike, 'data' | 'status' | 'fetchStatus' | 'error'>): FirstLoadState {
  if (data !== undefined || status === 'success') return 'content';
  if (status === 'pending') return fetchStatus === 'paused' ? 'network' : 'loading';

  const failure = (error ?? {}) as { name?: unknown; status?: unknown; code?: unknown };
  if (failure.name === 'NetworkError') return 'network';
  if (typeof failure.status !== 'number') return 'server';
  // The update and maintenance gates cover the screen.
  if (failure.status === 426 || (failure.status === 503 && failure.code === 'maintenance')) return 'loading';
  return failure.status >= 500 ? 'server' : 'refused';
}

/** `ownRefusal`: the screen itself says why it was refused. */
export function firstLoadView(state: FirstLoadState, ownRefusal = false): 'content' | 'network' | 'skeleton' {
  if (state === 'refused') return ownRefusal ? 'content' : 'network';
  return state === 'content' || state === 'network' ? state : 'skeleton';
}

/** What has failed on the screen in front: there is one gate for it all, so its retry is for all. */
const failed = new Set<() => unknown>();
const retryFailed = () => {
  failed.forEach((refetch) => void refetch());
  readMissing();
};

/** Raises the fatal gate when the service fails under the screen in front. */
export function useFirstLoad(query: QueryLike): FirstLoadState {
  const state = firstLoadState(query);
  const focused = useIsFocused();
  const { error, errorUpdatedAt, refetch } = query;

  useEffect(() => {
    if (state !== 'server' || !focused) return;
    failed.add(refetch);
    const { fatal, fail } = useSystem.getState();
    if (!fatal) fail({ ref: errorRef(error), retry: retryFailed });
    return () => void failed.delete(refetch);
  }, [state, focused, error, errorUpdatedAt, refetch]);

  return state;
}

/** Lets a client store stand for a query. */
export function storeFirstLoad(
  store: { status: 'idle' | 'loading' | 'ready' | 'error'; error?: unknown; generation: number },
  refetch: () => unknown,
): QueryLike {
  const { status, generation } = store;
  return {
    data: status === 'ready' ? true : undefined,
    status: status === 'ready' ? 'success' : status === 'error' ? 'error' : 'pending',
    fetchStatus: status === 'loading' ? 'fetching' : 'idle',
    error: status === 'error' ? store.error : null,
    errorUpdatedAt: generation,
    refetch,
  };
}

export function errorRef(error: unknown): string | null {
  const ref = (error as { ref?: unknown } | null | undefined)?.ref;
  return typeof ref === 'string' && ref ? ref : null;
}

export const supportHref = (ref: string | null): Href =>
  ref ? { pathname: '/help', params: { ref } } : '/help';
