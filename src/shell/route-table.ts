import type { TabKey } from '@/ui/tab-reselect';

export type RouteKind = 'stage' | 'pushed' | 'modal' | 'tab';

export interface RouteSpec {
  path: string;
  /** The route file that serves the path, relative to the routes folder, without extension. */
  file: string;
  screen: string;
  journey: string;
  kind: RouteKind;
  title: string;
}

const INDEX_PATHS = new Set([
  '/verification',
  '/safety',
  '/report/[id]',
  '/settings',
  '/profile/insights',
  '/help',
  '/help/tickets',
  '/games',
  '/points',
  '/leaderboard',
  '/referral',
]);

const row = (
  path: string,
  journey: string,
  kind: RouteKind,
  screen: string,
  title: string,
  group = '',
): RouteSpec => ({
  path,
  file: group + path.slice(1) + (INDEX_PATHS.has(path) ? '/index' : ''),
  screen,
  journey,
  kind,
  title,
});

/** Every screen of the app. The order counts: the first matching pattern wins. */
// prettier-ignore
export const ROUTES: readonly RouteSpec[] = [
  row('/language', 'J1', 'stage', 'arrival/Language', 'Language', '(arrival)/'),
  row('/welcome', 'J1', 'stage', 'arrival/Welcome', 'Welcome', '(arrival)/'),
  row('/welcome-back', 'J1', 'stage', 'arrival/WelcomeBack', 'Welcome back', '(arrival)/'),
  row('/phone', 'J1', 'pushed', 'arrival/Phone', 'Phone entry (sign-in)', '(arrival)/'),
  row('/signup/phone', 'J1', 'pushed', 'arrival/registration/PhoneStep', 'Registration · phone', '(arrival)/'),
  row('/signup/agreements', 'J1', 'stage', 'arrival/registration/AgreementsStep', 'Registration · agreements', '(arrival)/'),
  row('/signup/birth-date', 'J1', 'pushed', 'arrival/registration/BirthDateStep', 'Registration · birth date', '(arrival)/'),
  row('/signup/essentials', 'J1', 'pushed', 'arrival/registration/EssentialsStep', 'Registration · essentials', '(arrival)/'),
  row('/signup/photo', 'J1', 'pushed', 'arrival/registration/PhotoStep', 'Registration · photo', '(arrival)/'),
  row('/signup/resume', 'J1', 'stage', 'arrival/registration/ResumeScreen', 'Registration · resume', '(arrival)/'),
  row('/signup/complete', 'J1', 'stage', 'arrival/registration/CompleteScreen', 'Registration · complete', '(arrival)/'),
  row('/signup/verify-later', 'J1', 'pushed', 'arrival/registration/VerifyLaterScreen', 'Registration · verify later', '(arrival)/'),
  row('/otp', 'J1', 'pushed', 'arrival/Otp', 'Code', '(arrival)/'),
  row('/waitlist', 'J1', 'stage', 'arrival/Waitlist', 'Waitlist', '(arrival)/'),
  row('/banned', 'J1', 'stage', 'arrival/Banned', 'Banned device', '(arrival)/'),
  row('/login', 'J1', 'stage', 'arrival/Login', 'Log in', '(arrival)/'),
  row('/terms', 'J1', 'modal', 'arrival/Terms', 'Terms', '(arrival)/'),
  row('/dob', 'J1', 'stage', 'arrival/registration/BirthDateStep', 'Date of birth (alias)', '(onboarding)/'),
  row('/under-18', 'J2', 'stage', 'identity/Under18', 'Under 18', '(onboarding)/'),
  row('/consent', 'J1', 'stage', 'arrival/registration/AgreementsStep', 'Consent (alias)', '(onboarding)/'),
  row('/selfie', 'J2', 'pushed', 'identity/Selfie', 'Live selfie', '(onboarding)/'),
  row('/verification', 'J2', 'stage', 'identity/Verification', 'Verification'),
  row('/verification/review', 'J2', 'pushed', 'identity/Verification', 'Verification (in the app)'),
  row('/verification/verified', 'J2', 'modal', 'identity/Verified', 'Verified'),
  row('/safety-tips', 'J2', 'pushed', 'identity/SafetyTips', 'Safety tips'),
  row('/interested', 'J2', 'pushed', 'verification/Recipient', "Who's interested"),
  row('/name', 'J1', 'stage', 'onboarding/NameGender', 'Name and gender (alias)', '(onboarding)/'),
  row('/profile-setup', 'J3', 'stage', 'onboarding/ProfileSetup', 'Profile setup', '(onboarding)/'),
  row('/profile/setup', 'J3', 'pushed', 'profile-setup/Wizard', 'Profile stepper'),
  row('/profile/edit', 'J3', 'pushed', 'onboarding/ProfileEdit', 'Profile edit'),
  row('/profile/preview', 'J3', 'pushed', 'onboarding/PreviewAsOthers', 'Preview as others'),
  row('/profile/photos', 'J3', 'pushed', 'onboarding/PhotoManager', 'Photo management'),
  row('/profile/about', 'J3', 'pushed', 'onboarding/AboutMeEdit', 'About me'),
  row('/profile/about/[field]', 'J3', 'pushed', 'about-me/FieldScreen', 'About-me field'),
  row('/discover', 'J4', 'tab', 'discover/Discover', 'Discover', '(tabs)/'),
  row('/person/[id]', 'J4', 'pushed', 'discover/Person', 'Profile details'),
  row('/discover/search', 'J4', 'pushed', 'discover/search/PeopleSearch', 'People search'),
  row('/viewer', 'J4', 'modal', 'discover/ImageViewer', 'Image viewer'),
  row('/nearby', 'J4', 'tab', 'nearby/Nearby', 'Nearby', '(tabs)/'),
  row('/mutual', 'J4', 'modal', 'discover/Mutual', 'Mutual'),
  row('/settings/travel', 'J4', 'pushed', 'travel/Travel', 'Travel mode'),
  row('/settings/location', 'J11', 'pushed', 'discover/LocationSettings', 'Location'),
  row('/home', 'J5', 'tab', 'chat/Conversations', 'Home', '(tabs)/'),
  row('/chat/[id]', 'J5', 'pushed', 'chat/Thread', 'Conversation'),
  row('/call/[id]', 'J5', 'modal', 'chat/Call', 'Voice call'),
  row('/safety', 'J6', 'pushed', 'safety/SafetyCenter', 'Safety centre'),
  row('/report/[id]', 'J6', 'pushed', 'safety/ReportReasons', 'Report'),
  row('/report/[id]/details', 'J6', 'pushed', 'safety/ReportDetails', 'Report details'),
  row('/report/[id]/unsafe', 'J6', 'pushed', 'safety/ReportUnsafe', 'I feel unsafe'),
  row('/report/[id]/submitted', 'J6', 'stage', 'safety/ReportSubmitted', 'Report submitted'),
  row('/safety/urgent', 'J6', 'pushed', 'safety/UrgentHelp', 'Urgent help'),
  row('/safety/blocked', 'J6', 'pushed', 'safety/Blocked', 'Blocked'),
  row('/safety/privacy', 'J6', 'pushed', 'safety/Privacy', 'Privacy'),
  row('/safety/incognito', 'J6', 'pushed', 'safety/Incognito', 'Incognito'),
  row('/safety/block-number', 'J6', 'pushed', 'safety/BlockByNumber', 'Block by number'),
  row('/settings/notifications', 'J6', 'pushed', 'safety/NotificationSettings', 'Notification settings'),
  row('/profile', 'J7', 'tab', 'account/ProfileTab', 'Profile', '(tabs)/'),
  row('/settings', 'J7', 'pushed', 'account/Settings', 'Settings'),
  row('/settings/quick-sign-in', 'J7', 'pushed', 'account/QuickSignIn', 'Quick sign-in'),
  row('/settings/language', 'J7', 'pushed', 'account/LanguageSetting', 'Language'),
  row('/settings/appearance', 'J7', 'pushed', 'account/Appearance', 'Appearance'),
  row('/settings/pause', 'J7', 'pushed', 'account/Pause', 'Pause'),
  row('/settings/delete', 'J7', 'pushed', 'account/DeleteAccount', 'Delete account'),
  row('/settings/restore', 'J7', 'stage', 'account/Restore', 'Restore'),
  row('/glances', 'J7', 'pushed', 'account/MyGlances', 'My glances'),
  row('/profile/insights', 'J7', 'pushed', 'account/insights/Insights', 'Interested in you'),
  row('/profile/insights/[id]', 'J7', 'pushed', 'account/insights/OpenedProfile', 'Interested in you · profile'),
  row('/help', 'J7', 'pushed', 'account/Help', 'Help'),
  row('/help/tickets/new', 'J7', 'pushed', 'account/NewTicket', 'New ticket'),
  row('/help/new', 'J7', 'pushed', 'account/NewTicket', 'New ticket (pre-v1.1 path, kept for old links and callers)'),
  row('/help/tickets', 'J7', 'pushed', 'account/Tickets', 'My tickets'),
  row('/help/tickets/[id]', 'J7', 'pushed', 'account/Ticket', 'Ticket'),
  row('/games', 'J8', 'pushed', 'games/GamesHub', 'Games'),
  row('/games/glance', 'J8', 'modal', 'games/WhoGlanced', 'Who glanced?'),
  row('/games/said', 'J8', 'modal', 'games/WhoSaidIt', 'Who said it?'),
  row('/games/this-or-that', 'J8', 'modal', 'games/ThisOrThat', 'This or that'),
  row('/focus', 'J8', 'pushed', 'games/Focus', 'Focus'),
  row('/birthday', 'J8', 'modal', 'games/Birthday', 'Birthday'),
  row('/settings/birthday', 'J8', 'pushed', 'games/BirthdaySetting', 'Birthday settings'),
  row('/notifications', 'J8', 'pushed', 'notifications/Notifications', 'Notifications'),
  row('/notifications/unavailable', 'J8', 'pushed', 'notifications/DestinationUnavailable', 'Destination unavailable'),
  row('/points', 'J11b', 'pushed', 'rewards/Rewards', 'Points'),
  row('/points/history', 'J11b', 'pushed', 'rewards/PointsHistory', 'Points history'),
  row('/points/faq', 'J11b', 'pushed', 'rewards/RewardsFaq', 'Points FAQ'),
  row('/points/today', 'J11b', 'pushed', 'rewards/TodayThree', "Today's three"),
  row('/leaderboard', 'J11b', 'pushed', 'rewards/leaderboard/Leaderboard', 'Leaderboard'),
  row('/leaderboard/join', 'J11b', 'pushed', 'rewards/leaderboard/Join', 'Join the leaderboard'),
  row('/leaderboard/settings', 'J11b', 'pushed', 'rewards/leaderboard/Settings', 'Leaderboard settings'),
  row('/referral', 'J11b', 'pushed', 'referral/ReferralCode', 'Referral code'),
  row('/referral/invites', 'J11b', 'pushed', 'referral/Invites', 'Your invites'),
  row('/referral/apply', 'J11b', 'pushed', 'referral/ApplyCode', 'Add a referral code'),
  row('/suspended', 'J7', 'stage', 'account/restricted/Restricted', 'Account restricted'),
  row('/system/preview', 'J9', 'pushed', 'system/GatePreview', 'Gate preview (development builds)'),
  row('/system/notify', 'J9', 'pushed', 'system/NotifyPreview', 'Local notification (development builds)'),
];

export const TABS: readonly TabKey[] = ['home', 'discover', 'nearby', 'profile'];

export const HOME = '/home';

/** Screens that draw the offline banner inside their own layout. */
export const INLINE_OFFLINE_BANNER: readonly string[] = ['/home', '/discover', '/chat/[id]'];

const BY_PATH = new Map(ROUTES.map((route) => [route.path, route]));
const PATTERNS = ROUTES.filter((route) => route.path.includes('[')).map((route) => ({
  route,
  segments: route.path.split('/'),
}));
const PARAMETER = /^\[\w+\]$/;

/** The row of a path without its query. */
export function routeSpec(path: string): RouteSpec | undefined {
  const exact = BY_PATH.get(path);
  if (exact) return exact;
  const given = path.split('/');
  return PATTERNS.find(
    ({ segments }) =>
      segments.length === given.length &&
      segments.every((segment, i) => segment === given[i] || PARAMETER.test(segment)),
  )?.route;
}

const withoutQuery = (path: string) => path.split('?', 1)[0];

const tabOfRoot = (path: string) => TABS.find((tab) => withoutQuery(path) === `/${tab}`);

export function isTabRoot(path: string | null | undefined): boolean {
  return !!path && tabOfRoot(path) !== undefined;
}

const TAB_OF_FIRST_SEGMENT: Readonly<Record<string, TabKey>> = {
  chat: 'home',
  call: 'home',
  person: 'discover',
  mutual: 'discover',
  viewer: 'discover',
  notifications: 'discover',
  discover: 'discover',
  spots: 'nearby',
};

/** The tab on whose stack a path belongs. */
export function tabFor(path: string): TabKey {
  const first = withoutQuery(path).split('/')[1] ?? '';
  return (
    tabOfRoot(path) ?? (Object.hasOwn(TAB_OF_FIRST_SEGMENT, first) ? TAB_OF_FIRST_SEGMENT[first] : 'profile')
  );
}
