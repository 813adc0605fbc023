import { keepPreviousData } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { LeaderboardPage, PeriodKind } from '@/core/wire/leaderboard';

export interface NicknameReport {
  periodKey: string;
  place: number;
  nickname: string;
  reason: string;
}

export const leaderboardApi = {
  /** Without a key, the latest period. */
  board: (period: PeriodKind, key?: string | null) =>
    http.get<LeaderboardPage>('/leaderboard', { query: { period, key } }),
  join: (nickname: string) => http.tell('POST', '/leaderboard/membership', { nickname }),
  rename: (nickname: string) => http.tell('PATCH', '/leaderboard/membership', { nickname }),
  leave: () => http.tell('DELETE', '/leaderboard/membership'),
  report: (report: NicknameReport) => http.tell('POST', '/leaderboard/reports', report),
  achievementSeen: (periodKey: string) => http.tell('POST', '/leaderboard/achievement/seen', { periodKey }),
};

/** The page shown before stays while another one loads. */
export const useLeaderboard = (period: PeriodKind, key?: string | null) =>
  useMemberQuery({
    queryKey: keys.points.board(period, key),
    queryFn: () => leaderboardApi.board(period, key),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
    subscribed: useIsFocused(),
  });
