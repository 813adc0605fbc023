import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { Glance, GlanceSegment, GlanceSegments, InterestedList } from '@/core/wire/interest';

const interestedApi = {
  list: () => http.get<InterestedList>('/interested'),
};

const glancesApi = {
  segments: () => http.get<GlanceSegments>('/discover/glances/segments'),
  list: (segment: GlanceSegment) => http.get<Glance[]>('/discover/glances', { query: { segment } }),
};

export const useInterested = () =>
  useMemberQuery({ queryKey: keys.verification.interested, queryFn: interestedApi.list });

export const useGlanceSegments = () =>
  useMemberQuery({ queryKey: keys.discover.glanceSegments, queryFn: glancesApi.segments, staleTime: 60_000 });

export const useGlances = (segment: GlanceSegment, enabled: boolean) =>
  useMemberQuery({
    queryKey: keys.discover.glanceList(segment),
    queryFn: () => glancesApi.list(segment),
    enabled,
    retry: 2,
  });
