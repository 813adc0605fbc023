import { router, type Href } from 'expo-router';

import { backToCall } from '@/core/chat/call-store';

import { noteSweep } from './navigate';
import { CALL_HOLD, resumeHolds } from './resume-holds';
import { isTabRoot, routeSpec, tabFor } from './route-table';

/** Paths of older versions and of the website, which notices and links in the wild still carry. */
const LEGACY: readonly [RegExp, string][] = [
  [/^\/messages\/([^/?#]+)$/, '/chat/$1'],
  [/^\/(messages|conversations)$/, '/home'],
  [/^\/spots(\/.*)?$/, '/nearby'],
  [/^\/people\/([^/?#]+)$/, '/person/$1'],
  [/^\/support\/new$/, '/help/tickets/new'],
  [/^\/support\/([^/?#]+)$/, '/help/tickets/$1'],
  [/^\/support$/, '/help/tickets'],
  [/^\/(privacy|safety)\/export$/, '/help/tickets/new?topic=data_request'],
  [/^\/profile\/safety$/, '/safety'],
  [/^\/profile\/safety\/(blocked|block-number)$/, '/safety/$1'],
  [/^\/settings\/privacy$/, '/safety/privacy'],
  [/^\/settings\/privacy\/incognito$/, '/safety/incognito'],
  [/^\/profile\/edit\/voice$/, '/profile/edit?focus=voice'],
  [/^\/games\/tot$/, '/games/this-or-that'],
  [/^\/me$/, '/profile'],
  [/^\/$/, '/home'],
  [/^\/(story|hangout)(\/.*)?$/, '/discover'],
];

/** They tell a member something about their account or their doing: only the app itself knows when it is so. */
const CLAIMS = [
  '/under-18',
  '/banned',
  '/waitlist',
  '/settings/restore',
  '/verification/verified',
  '/report/[id]/submitted',
];

const withQuery = (path: string, query: string | undefined) =>
  query ? path + (path.includes('?') ? '&' : '?') + query : path;

/** The app path that a link stands for; null when it leads to no screen. */
export function appPathFor(link: string | null | undefined, { dev = false } = {}): string | null {
  if (!link) return null;
  const [path, query] = link
    .replace(/^quorel:\/\//, '/')
    .replace(/^\/+/, '/')
    .split('?');
  if (/^\/dev(\/|$)/.test(path)) return dev ? withQuery(path, query) : null;
  const legacy = LEGACY.find(([pattern]) => pattern.test(path));
  if (legacy) return withQuery(path.replace(...legacy), query);
  const route = routeSpec(path);
  return route && !CLAIMS.includes(route.path) ? withQuery(path, query) : null;
}

const PUSH_AFTER_MS = 60;

/** Opens a path on top of the root of the tab that it belongs to. */
export function openOnTabStack(path: string): void {
  // Going down to the root would take a running call's screen away: the way back ends there.
  if (resumeHolds().has(CALL_HOLD)) return isTabRoot(path) ? backToCall() : router.push(path as Href);
  noteSweep();
  const root = `/${tabFor(path)}`;
  // "navigate" would put a second set of tabs on top of the screens that lie over the first.
  const goTo = router.canDismiss() ? router.dismissTo : router.navigate;
  if (path.split('?', 1)[0] === root) return goTo(path as Href);
  goTo(root as Href);
  setTimeout(() => router.push(path as Href), PUSH_AFTER_MS);
}
