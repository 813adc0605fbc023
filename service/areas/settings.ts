import type { Hints } from '@/core/wire/registration';
import type { LocaleSettings, NotificationSwitches, PrivacySettings } from '@/core/wire/settings';

import { fieldsOf, flag, oneOf, optional, text } from '../kit/fields';
import type { Area } from '../kit/service';
import { accountOf } from './account';
import { forgetFix } from './location/whereabouts';
import { perMember, signedIn, type Member } from './members';

export const localeOf = perMember<LocaleSettings>('locale', () => ({
  locale: 'fa',
  calendar: 'jalali',
  timezone: 'Asia/Tehran',
}));

const savedPrivacy = perMember<PrivacySettings>('privacy', () => ({
  showInDiscover: true,
  approximateLocation: true,
  storyActivityVisible: true,
  profileViewsVisible: true,
  incognito: false,
  screenshotProtect: false,
  readReceipts: true,
  suggestToContacts: false,
  usageAnalytics: true,
}));

export const switchesOf = perMember<NotificationSwitches>('notifications', () => ({
  messages: true,
  mutual: true,
  newPeople: true,
  games: true,
  messagePreview: false,
  birthday: true,
  focus: true,
  leaderboardWeekly: true,
  sound: true,
  haptics: true,
}));

const hintsOf = perMember<Hints>('hints', () => ({ seen: [] }));

/** A paused account, or one about to be deleted, is hidden whatever its own switch says. */
export function privacyOf(member: Member): PrivacySettings {
  const saved = savedPrivacy(member);
  const { paused, deletionDueAt } = accountOf(member);
  return { ...saved, showInDiscover: saved.showInDiscover && !paused && !deletionDueAt };
}

export function setLocale(member: Member, locale: 'fa' | 'en', timezone?: string): LocaleSettings {
  const calendar = locale === 'fa' ? 'jalali' : 'gregorian';
  return Object.assign(localeOf(member), { locale, calendar }, timezone && { timezone });
}

const flagsLike = <T extends object>(record: T) =>
  Object.fromEntries(Object.keys(record).map((key) => [key, optional(flag)])) as {
    [K in keyof T]-?: (value: unknown) => value is T[K] | undefined;
  };

export const settings: Area = ({ api }, _service) => {
  api.patch('/settings/locale', (request): LocaleSettings => {
    const { locale, timezone } = fieldsOf(request, {
      locale: oneOf(['fa', 'en']),
      timezone: optional(text),
    });
    return setLocale(signedIn(request), locale, timezone);
  });

  api.get('/settings/privacy', (request): PrivacySettings => privacyOf(signedIn(request)));
  api.patch('/settings/privacy', (request): PrivacySettings => {
    const me = signedIn(request);
    const saved = savedPrivacy(me);
    Object.assign(saved, fieldsOf<Partial<PrivacySettings>>(request, flagsLike(saved)));
    if (!saved.approximateLocation) forgetFix(me);
    return privacyOf(me);
  });

  api.get('/settings/notifications', (request): NotificationSwitches => switchesOf(signedIn(request)));
  api.patch('/settings/notifications', (request): NotificationSwitches => {
    const saved = switchesOf(signedIn(request));
    return Object.assign(saved, fieldsOf<Partial<NotificationSwitches>>(request, flagsLike(saved)));
  });

  api.get('/me/hints', (request): Hints => hintsOf(signedIn(request)));
  api.post<{ Params: { key: string } }>('/me/hints/:key', (request): Hints => {
    const hints = hintsOf(signedIn(request));
    if (!hints.seen.includes(request.params.key)) hints.seen.push(request.params.key);
    return hints;
  });
};
