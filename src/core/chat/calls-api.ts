import { http } from '../http';
import { path } from '../path';
import type { Call, CallConfig } from '../wire/calls';
import type { CallKind } from '../wire/chat';

export const callsApi = {
  config: () => http.get<CallConfig>('/calls/config'),
  current: (signal?: AbortSignal) => http.find<Call>('/calls/current', { signal }),
  start: (threadId: string, kind: CallKind) => http.post<Call>('/calls', { threadId, kind }),
  accept: (id: string) => http.post<Call>(path`/calls/${id}/accept`),
  decline: (id: string) => http.post<Call>(path`/calls/${id}/decline`),
  end: (id: string, failed = false) =>
    http.post<Call>(path`/calls/${id}/end`, failed ? { reason: 'failed' } : {}),
};
