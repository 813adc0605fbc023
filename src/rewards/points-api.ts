import { useInfiniteQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { useSignedIn } from '@/core/session';
import type { Paginated } from '@/core/wire/common';
import type { LedgerEntry, PointsSummary, PointsToday, PresenceResult } from '@/core/wire/points';

import { readPage, type HeldPages } from './history/held-pages';

export const pointsApi = {
  summary: () => http.get<PointsSummary>('/points'),
  history: (cursor?: string | null) =>
    http.get<Paginated<LedgerEntry>>('/points/history', { query: { cursor } }),
  today: () => http.get<PointsToday>('/points/today'),
  presence: () => http.post<PresenceResult>('/points/presence'),
  stationSeen: (station: number) => http.tell('POST', '/points/station/seen', { station }),
};

export const usePointsSummary = (enabled = true) =>
  useMemberQuery({ queryKey: keys.points.balance, queryFn: pointsApi.summary, enabled });

// Every sent message outdates all points data. What lies behind another screen is read again once it is in front.

export const usePointsToday = () =>
  useMemberQuery({
    queryKey: keys.points.today,
    queryFn: pointsApi.today,
    subscribed: useIsFocused(),
    refetchOnMount: 'always',
  });

export function usePointsHistory() {
  const signedIn = useSignedIn();
  return useInfiniteQuery({
    queryKey: keys.points.history,
    queryFn: ({ pageParam }) =>
      readPage(pageParam, queryClient.getQueryData<HeldPages>(keys.points.history), pointsApi.history),
    initialPageParam: null as string | null,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    enabled: signedIn,
    subscribed: useIsFocused(),
  });
}
