import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { AboutPatch, AboutReminders } from '@/core/wire/about';
import type { AboutNudgeSetting, MyProfile } from '@/core/wire/profile';

export const aboutApi = {
  save: (patch: AboutPatch) => http.put<MyProfile>('/profile/about', patch),
  reminders: () => http.get<AboutReminders>('/profile/about/nudge'),
  nudgeSeen: (disable = false) => http.tell('POST', '/profile/about/nudge', disable ? { disable } : {}),
  cardSeen: (event: 'shown' | 'dismissed') => http.tell('POST', '/profile/about/nudge/card', { event }),
  setEnabled: (enabled: boolean) => http.patch<AboutNudgeSetting>('/profile/about/nudge', { enabled }),
};

/** Read once and kept, whatever is answered meanwhile. */
export const useAboutReminders = () =>
  useMemberQuery({ queryKey: keys.about.reminders, queryFn: aboutApi.reminders, staleTime: Infinity });
