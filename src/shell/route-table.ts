import type { TabKey } from '@/ui/tab-reselect';

/** A stage fills the screen, a pushed screen has a header with a way back, a modal lies over what the member was doing. */
export type RouteKind = 'stage' | 'pushed' | 'modal' | 'tab';

export interface RouteSpec {
  path: string;
  kind: RouteKind;
  /** On the way in: it needs no signed-in member. */
  arrival: boolean;
}

type Row = [path: string, kind: RouteKind];

const ARRIVAL: Row[] = [
  ['/language', 'stage'],
  ['/welcome', 'stage'],
  ['/welcome-back', 'stage'],
  ['/phone', 'pushed'],
  ['/signup/phone', 'pushed'],
  ['/signup/agreements', 'stage'],
  ['/signup/birth-date', 'pushed'],
  ['/signup/essentials', 'pushed'],
  ['/signup/photo', 'pushed'],
  ['/signup/resume', 'stage'],
  ['/signup/complete', 'stage'],
  ['/signup/verify-later', 'pushed'],
  ['/otp', 'pushed'],
  ['/waitlist', 'stage'],
  ['/banned', 'stage'],
  ['/login', 'stage'],
  ['/terms', 'modal'],
];

const INSIDE: Row[] = [
  ['/dob', 'stage'],
  ['/under-18', 'stage'],
  ['/consent', 'stage'],
  ['/selfie', 'pushed'],
  ['/verification', 'stage'],
  ['/verification/review', 'pushed'],
  ['/verification/verified', 'modal'],
  ['/safety-tips', 'pushed'],
  ['/interested', 'pushed'],
  ['/name', 'stage'],
  ['/profile-setup', 'stage'],
  ['/profile/setup', 'pushed'],
  ['/profile/edit', 'pushed'],
  ['/profile/preview', 'pushed'],
  ['/profile/photos', 'pushed'],
  ['/profile/about', 'pushed'],
  ['/profile/about/[field]', 'pushed'],
  ['/discover', 'tab'],
  ['/person/[id]', 'pushed'],
  ['/discover/search', 'pushed'],
  ['/viewer', 'modal'],
  ['/nearby', 'tab'],
  ['/mutual', 'modal'],
  ['/settings/travel', 'pushed'],
  ['/settings/location', 'pushed'],
  ['/home', 'tab'],
  ['/chat/[id]', 'pushed'],
  ['/call/[id]', 'modal'],
  ['/safety', 'pushed'],
  ['/report/[id]', 'pushed'],
  ['/report/[id]/details', 'pushed'],
  ['/report/[id]/unsafe', 'pushed'],
  ['/report/[id]/submitted', 'stage'],
  ['/safety/urgent', 'pushed'],
  ['/safety/blocked', 'pushed'],
  ['/safety/privacy', 'pushed'],
  ['/safety/incognito', 'pushed'],
  ['/safety/block-number', 'pushed'],
  ['/settings/notifications', 'pushed'],
  ['/profile', 'tab'],
  ['/settings', 'pushed'],
  ['/settings/quick-sign-in', 'pushed'],
  ['/settings/language', 'pushed'],
  ['/settings/appearance', 'pushed'],
  ['/settings/pause', 'pushed'],
  ['/settings/delete', 'pushed'],
  ['/settings/restore', 'stage'],
  ['/glances', 'pushed'],
  ['/profile/insights', 'pushed'],
  ['/profile/insights/[id]', 'pushed'],
  ['/help', 'pushed'],
  ['/help/tickets/new', 'pushed'],
  ['/help/new', 'pushed'],
  ['/help/tickets', 'pushed'],
  ['/help/tickets/[id]', 'pushed'],
  ['/games', 'pushed'],
  ['/games/glance', 'modal'],
  ['/games/said', 'modal'],
  ['/games/this-or-that', 'modal'],
  ['/focus', 'pushed'],
  ['/birthday', 'modal'],
  ['/settings/birthday', 'pushed'],
  ['/notifications', 'pushed'],
  ['/notifications/unavailable', 'pushed'],
  ['/points', 'pushed'],
  ['/points/history', 'pushed'],
  ['/points/faq', 'pushed'],
  ['/points/today', 'pushed'],
  ['/leaderboard', 'pushed'],
  ['/leaderboard/join', 'pushed'],
  ['/leaderboard/settings', 'pushed'],
  ['/referral', 'pushed'],
  ['/referral/invites', 'pushed'],
  ['/referral/apply', 'pushed'],
  ['/suspended', 'stage'],
  ['/system/preview', 'pushed'],
  ['/system/notify', 'pushed'],
];

/** Every screen of the app; its file in `routes` says which component draws it. */
export const ROUTES: readonly RouteSpec[] = [
  ...ARRIVAL.map(([path, kind]) => ({ path, kind, arrival: true })),
  ...INSIDE.map(([path, kind]) => ({ path, kind, arrival: false })),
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
