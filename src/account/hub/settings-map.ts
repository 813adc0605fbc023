import type { Lang, TextKey } from '@/i18n/translate';

export const SETTINGS_GROUPS = {
  account: 'j7.settings.account',
  preferences: 'j7.u.settings.preferences',
  privacy: 'j7.settings.privacySafety',
  more: 'j7.settings.more',
} as const satisfies Record<string, TextKey>;

export type SettingsGroup = keyof typeof SETTINGS_GROUPS;

export type SettingsRoute =
  | '/settings'
  | `/settings/${'quick-sign-in' | 'language' | 'appearance' | 'notifications' | 'location' | 'birthday' | 'pause'}`
  | '/safety'
  | `/safety/${'privacy' | 'incognito'}`
  | '/help';

export interface Named {
  label: TextKey;
  sub?: TextKey;
  /** What else a member may call it. */
  words?: Partial<Record<Lang, readonly string[]>>;
}

interface Option extends Named {
  /** Where it isn't on the screen that it is listed under. */
  route?: SettingsRoute;
}

export interface SettingsPlace extends Named {
  id: string;
  group: SettingsGroup;
  route: SettingsRoute;
  /** By the id of the `FocusTarget` that the screen has around each. */
  options?: Record<string, Option>;
}

const MAP = [
  {
    id: 'quick',
    group: 'account',
    route: '/settings/quick-sign-in',
    label: 'j7.u.settings.quickSignIn',
    words: { fa: ['اثر انگشت'], en: ['fingerprint', 'face id', 'biometric'] },
  },
  {
    id: 'language',
    group: 'preferences',
    route: '/settings/language',
    label: 'j7.settings.language',
    words: { fa: ['فارسی', 'انگلیسی'], en: ['persian', 'farsi', 'english'] },
    options: {
      fa: { label: 'j7.lang.persian', sub: 'j7.lang.persianSub', words: { en: ['farsi'] } },
      en: { label: 'j7.lang.english', sub: 'j7.lang.englishSub', words: { fa: ['انگلیسی'] } },
    },
  },
  {
    id: 'appearance',
    group: 'preferences',
    route: '/settings/appearance',
    label: 'j7.settings.appearance',
    words: { fa: ['تم', 'حالت تیره'], en: ['theme', 'dark mode'] },
    options: {
      system: { label: 'j7.look.system' },
      light: { label: 'j7.look.light' },
      dark: { label: 'j7.look.dark', words: { fa: ['شب'], en: ['night'] } },
    },
  },
  {
    id: 'notifications',
    group: 'preferences',
    route: '/settings/notifications',
    label: 'j7.settings.notifications',
    words: { fa: ['نوتیفیکیشن'], en: ['push', 'alerts'] },
    options: {
      messages: { label: 'j6.notif.messages' },
      mutual: { label: 'j6.notif.mutual' },
      newPeople: { label: 'j6.notif.newPeople', sub: 'j6.notif.newPeopleSub' },
      messagePreview: { label: 'j6.notif.preview', sub: 'j6.notif.previewSub' },
      games: { label: 'j6.u.notifGames', sub: 'j6.u.notifGamesSub' },
      birthday: { label: 'j9.notif.birthday', sub: 'j9.notif.birthdaySub' },
      focus: { label: 'j9.notif.focus', sub: 'j9.notif.focusSub' },
      leaderboardWeekly: { label: 'j9.notif.leaderboard', sub: 'j9.notif.leaderboardSub' },
      sound: {
        label: 'j6.notif.sound',
        sub: 'j6.notif.soundSub',
        words: { fa: ['صدای اعلان‌ها'], en: ['notification sounds'] },
      },
      haptics: {
        label: 'j6.notif.haptics',
        sub: 'j6.notif.hapticsSub',
        words: { fa: ['ویبره'], en: ['vibration', 'vibrate'] },
      },
    },
  },
  {
    id: 'location',
    group: 'preferences',
    route: '/settings/location',
    label: 'j4.locset.title',
    sub: 'j7.u.settings.locationValue',
    words: { fa: ['شهر'], en: ['city', 'gps'] },
    options: {
      sort: { label: 'j4.locset.sort', sub: 'j4.locset.sortSub' },
      precision: { label: 'j4.locset.precision', sub: 'j4.locset.precisionSub' },
      manual: { label: 'j4.locset.manual' },
      others: { label: 'j4.locset.others', words: { fa: ['فاصله'], en: ['distance'] } },
    },
  },
  {
    id: 'birthday',
    group: 'preferences',
    route: '/settings/birthday',
    label: 'j7.u.row.birthday',
    options: { tell: { label: 'j8.bdaySetting.tell', sub: 'j8.bdaySetting.tellSub' } },
  },
  {
    id: 'privacy',
    group: 'privacy',
    route: '/safety/privacy',
    label: 'j7.settings.privacy',
    options: {
      show: {
        label: 'j6.privacy.show',
        sub: 'j6.privacy.showSub',
        words: { fa: ['پنهان'], en: ['hide', 'visible'] },
      },
      receipts: {
        label: 'j6.privacy.receipts',
        sub: 'j6.privacy.receiptsSub',
        words: { en: ['read receipts', 'seen'] },
      },
      screenshot: {
        label: 'j6.privacy.blur',
        sub: 'j6.privacy.blurSub',
        words: { fa: ['اسکرین‌شات', 'حریم خصوصی'], en: ['screenshot', 'privacy'] },
      },
      usage: {
        label: 'j6.privacy.usage',
        sub: 'j6.privacy.usageSub',
        words: { fa: ['آمار', 'لمس'], en: ['analytics', 'tracking', 'taps'] },
      },
      incognito: {
        route: '/safety/incognito',
        label: 'j6.incognito.title',
        sub: 'j6.incognito.rowSub',
        words: { fa: ['مخفی'], en: ['hidden'] },
      },
    },
  },
  {
    id: 'safety',
    group: 'privacy',
    route: '/safety',
    label: 'shell.safetyCentre',
    sub: 'shell.safetyCentreSettings',
    options: {
      unsafe: { label: 'j6.row.unsafe', sub: 'j6.row.unsafeSub' },
      tips: { label: 'j6.row.tips', sub: 'j6.row.tipsSub' },
      blocked: { label: 'j6.row.blocked', sub: 'j6.row.blockedSub' },
      urgent: { label: 'j6.urgent.title', words: { fa: ['اورژانس'], en: ['emergency'] } },
      blockNumber: { label: 'j6.u.settingsNumber' },
    },
  },
  {
    id: 'help',
    group: 'more',
    route: '/help',
    label: 'j7.settings.help',
    words: { fa: ['تیکت'], en: ['support', 'ticket'] },
  },
  {
    id: 'pause',
    group: 'more',
    route: '/settings/pause',
    label: 'j7.settings.pause',
    options: {
      pause: { label: 'j7.pause.switch', sub: 'j7.pause.sub' },
      delete: { label: 'j7.u.pause.deleteRow' },
    },
  },
  {
    id: 'logout',
    group: 'more',
    route: '/settings',
    label: 'j7.settings.logout',
    words: { fa: ['خارج شدن'], en: ['sign out'] },
  },
] as const satisfies readonly SettingsPlace[];

/** The rows of the hub and what lies behind them, in the order of the hub and of the search's results. */
export const SETTINGS_MAP: readonly SettingsPlace[] = MAP;

type OptionId<Place = (typeof MAP)[number]> = Place extends { options: infer Options }
  ? keyof Options
  : never;

declare module '@/ui/FocusTarget' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface FocusIds extends Record<OptionId, true> {}
}
