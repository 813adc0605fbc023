import { http } from '@/core/http';
import type { PrivacySettings } from '@/core/wire/settings';

export const safetyApi = {
  privacy: () => http.get<PrivacySettings>('/settings/privacy'),
};
