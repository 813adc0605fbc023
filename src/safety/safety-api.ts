import { queryOptions, useQuery } from '@tanstack/react-query';

import { confirmed } from '@/core/confirmed';
import { http } from '@/core/http';
import { readInTurn } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { path } from '@/core/path';
import { privacyQuery } from '@/core/privacy-query';
import { askOn, queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type {
  BlockedPerson,
  EmergencyNumbers,
  Relation,
  ReportRequest,
  ReportResult,
} from '@/core/wire/safety';
import type { NotificationSwitches, PrivacySettings } from '@/core/wire/settings';

const MINUTE = 60_000;
const DAY = 86_400_000;

export const safetyApi = {
  relation: (personId: string) => http.get<Relation>(path`/users/${personId}/relation`),
  report: (personId: string, request: ReportRequest) =>
    http.post<ReportResult>(path`/users/${personId}/report`, request),
  block: (personId: string) =>
    confirmed(
      http.tell('POST', path`/discover/${personId}/block`, {}),
      () => safetyApi.relation(personId),
      ({ blocked }) => blocked,
    ),
  blocked: () => http.get<BlockedPerson[]>('/settings/blocked'),
  unblock: (entryId: string) =>
    confirmed(
      http.tell('DELETE', path`/settings/blocked/${entryId}`),
      safetyApi.blocked,
      (entries) => !entries.some(({ id }) => id === entryId),
    ),
  emergency: () => http.get<EmergencyNumbers>('/safety/emergency'),
  /** As "+989123456789". */
  blockByPhone: (phone: string) => http.tell('POST', '/safety/block-by-phone', { phone }),
  patchPrivacy: (changes: Partial<PrivacySettings>) =>
    http.patch<PrivacySettings>('/settings/privacy', changes).finally(() => {
      // Every conversation says whether its receipts are on, and which messages have been read.
      if ('readReceipts' in changes) void queryClient.invalidateQueries({ queryKey: keys.chat.all });
    }),
  switches: () => http.get<NotificationSwitches>('/settings/notifications'),
  patchSwitches: (changes: Partial<NotificationSwitches>) =>
    http.patch<NotificationSwitches>('/settings/notifications', changes),
};

export const blockedQuery = queryOptions({ queryKey: keys.safety.blocked, queryFn: safetyApi.blocked });

export const useBlockedList = () => useMemberQuery(blockedQuery);

export const relationQuery = (personId: string) =>
  queryOptions({
    queryKey: keys.safety.relation(personId),
    queryFn: () => safetyApi.relation(personId),
  });

/** One attempt only: a report goes on without it. */
export const useRelation = (personId = '') =>
  useMemberQuery({ ...relationQuery(personId), enabled: personId !== '', retry: false });

export const useEmergencyNumbers = () =>
  useQuery({ queryKey: keys.safety.emergency, queryFn: safetyApi.emergency, staleTime: DAY });

export const usePrivacy = () => useMemberQuery({ ...privacyQuery, staleTime: MINUTE });

export const useNotificationSwitches = () =>
  useMemberQuery({
    queryKey: keys.settings.notifications,
    queryFn: () => readInTurn(keys.settings.notifications, safetyApi.switches),
    staleTime: MINUTE,
    refetchInterval: askOn,
  });
