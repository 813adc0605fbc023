import { http } from '@/core/http';
import type { PresenceResult } from '@/core/wire/points';

export const pointsApi = {
  presence: () => http.post<PresenceResult>('/points/presence'),
};
