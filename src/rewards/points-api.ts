import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { PointsSummary, PresenceResult } from '@/core/wire/points';

export const pointsApi = {
  summary: () => http.get<PointsSummary>('/points'),
  presence: () => http.post<PresenceResult>('/points/presence'),
};

export const usePointsSummary = () =>
  useMemberQuery({ queryKey: keys.points.balance, queryFn: pointsApi.summary });
