import type { DisplayCalendar } from './common';

export interface PrivacySettings {
  showInDiscover: boolean;
  approximateLocation: boolean;
  storyActivityVisible: boolean;
  profileViewsVisible: boolean;
  incognito: boolean;
  screenshotProtect: boolean;
  readReceipts: boolean;
  suggestToContacts: boolean;
  usageAnalytics: boolean;
}

export interface NotificationSwitches {
  messages: boolean;
  mutual: boolean;
  newPeople: boolean;
  games: boolean;
  /** Push notices show the message text. */
  messagePreview: boolean;
  birthday: boolean;
  focus: boolean;
  leaderboardWeekly: boolean;
  sound: boolean;
  haptics: boolean;
}

export interface LocaleSettings {
  locale: 'fa' | 'en';
  calendar: DisplayCalendar;
  timezone: string;
}
