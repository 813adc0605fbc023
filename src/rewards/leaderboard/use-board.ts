import { useEffect, useEffectEvent } from 'react';

import { isRefusal } from '@/core/errors';
import type { LeaderboardPage } from '@/core/wire/leaderboard';
import { firstLoadState, firstLoadView, useFirstLoad, type QueryLike } from '@/shell/first-load';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { useLeaderboard } from './leaderboard-api';
import type { Side } from './paging';
import { useViewedBoard, viewPeriod } from './viewed-board';

/** The page in front, and the ways to the ones beside it. */
export function useBoard() {
  const { kind, keys } = useViewedBoard();
  const key = keys[kind];
  const { data, error, status, fetchStatus, errorUpdatedAt, isPlaceholderData, refetch } = useLeaderboard(
    kind,
    key,
  );

  // The page shown before stands in for one that is on its way, not for one that can't be had.
  const stuck = isPlaceholderData && fetchStatus === 'paused';
  const page: LeaderboardPage | undefined = stuck ? undefined : data;
  const load: QueryLike = {
    data: page,
    status: stuck ? 'pending' : status,
    fetchStatus,
    error,
    errorUpdatedAt,
    refetch,
  };

  // A period goes after a year, and one may fail each time: without its page there are no arrows that lead away.
  const lost = key !== null && (isRefusal(error) || firstLoadState(load) === 'server');
  const state = useFirstLoad(lost ? { ...load, status: 'pending' } : load);
  const showError = useApiErrorToast();
  const giveUp = useEffectEvent(() => {
    viewPeriod(kind, null);
    showError(error);
  });
  useEffect(() => {
    if (lost) giveUp();
  }, [lost]);

  const period = page?.period ?? null;
  /** While the other tab's page stands in, its keys mean nothing here. */
  const turnable = period?.kind === kind ? period : null;
  const ways: Record<Side, string | null> = {
    prev: turnable?.prevKey || null,
    next: turnable?.nextKey || null,
  };

  return {
    kind,
    page,
    period,
    unreachable: firstLoadView(state) === 'network',
    error,
    refetch,
    leads: (side: Side) => ways[side] !== null,
    turn(side: Side) {
      if (!turnable || !ways[side]) return;
      // The latest has no key of its own here: next week it is another one.
      const toLatest = side === 'next' && turnable.index + 2 === turnable.count;
      viewPeriod(kind, toLatest ? null : ways[side]);
    },
  };
}
