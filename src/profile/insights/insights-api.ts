import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { InsightCounts, InterestedInYou } from '@/core/wire/insights';

const insightsApi = {
  counts: () => http.get<InsightCounts>('/me/insights'),
  interested: () => http.get<InterestedInYou>('/me/interested-in-you'),
};

export const useInsights = (enabled = true) =>
  useMemberQuery({
    queryKey: keys.insights.counts,
    queryFn: insightsApi.counts,
    staleTime: 300_000,
    enabled,
  });

export const useInterestedInYou = () =>
  useMemberQuery({ queryKey: keys.insights.interested, queryFn: insightsApi.interested, staleTime: 60_000 });
