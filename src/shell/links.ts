import { onMemberForgotten } from '@/core/member';
import { useSession } from '@/core/session';

import { appPathFor, openOnTabStack } from './app-paths';
import { isRestricted, RESTRICTED, useBootState, type BootState } from './boot-state';
import { isTabRoot, routeSpec } from './route-table';

const PENDING_LINK_TTL_MS = 600_000;

export interface PendingLink {
  path: string;
  /** When it was held. */
  at: number;
}

export type PendingStep =
  | { kind: 'none' | 'wait' }
  | { kind: 'drop'; path: string }
  | { kind: 'open'; path: string; how: 'stack' | 'push' };

let pending: PendingLink | null = null;

export const peekPendingLink = (): PendingLink | null => pending;
export const clearPendingLink = (): void => void (pending = null);

const HELP_PATHS = ['/help', '/help/new', '/help/tickets/new'];

/** Usable while signed out. */
function isPublicPath(path: string): boolean {
  const bare = path.split('?', 1)[0];
  return HELP_PATHS.includes(bare) || Boolean(routeSpec(bare)?.arrival);
}

/** Behind the start and the sign-in. */
export const isInside = (pathname: string): boolean => pathname !== '/' && !isPublicPath(pathname);

/** Help and the tickets, which a restricted member needs more than anybody. */
export const opensWhileRestricted = (path: string): boolean =>
  routeSpec(path.split('?', 1)[0])?.path.startsWith('/help') ?? false;

interface Situation extends BootState {
  signedIn: boolean;
  now: number;
}

export const situation = (): Situation => ({
  ...useBootState.getState(),
  signedIn: useSession.getState().status === 'signedIn',
  now: Date.now(),
});

/**
 * What becomes of a held link. A member has to be in the app first: not before the quick sign-in, not half-way through
 * the registration.
 */
export function pendingStep(link: PendingLink | null, app: Situation): PendingStep {
  const { landed, booting, signedIn, now } = app;
  if (!link) return { kind: 'none' };
  const { path, at } = link;
  if (now - at > PENDING_LINK_TTL_MS) return { kind: 'drop', path };
  if (booting || !landed) return { kind: 'wait' };
  if (signedIn && isTabRoot(landed)) return { kind: 'open', path, how: 'stack' };
  const mayOpen = signedIn ? isRestricted(app) && opensWhileRestricted(path) : isPublicPath(path);
  return mayOpen ? { kind: 'open', path, how: 'push' } : { kind: 'wait' };
}

/** The path to open now: "" leaves the router where it is, and the link waits for the landing. */
function intakeLink(path: string | null, initial: boolean, app: Situation): string {
  if (!path || path === '/') return '/';
  const link = { path, at: app.now };
  if (!initial && pendingStep(link, app).kind === 'open') return path;
  pending = link;
  return initial ? '/' : '';
}

function outsidePath(link: string): string | null {
  const path = /^(quorel:)?\/*$/.test(link) ? null : appPathFor(link);
  // Only the service may lead there.
  return path?.split('?', 1)[0] === RESTRICTED ? null : path;
}

/** Turns whatever the system hands over into a path that the app has. */
export function redirectSystemPath({ path, initial }: { path: string; initial: boolean }): string {
  try {
    const app = situation();
    const next = intakeLink(outsidePath(path), initial, app);
    // The start would only lead back here, without what was being written.
    if (next === '/' && isRestricted(app)) return '';
    if (!isTabRoot(next)) return next;
    // Left to the router, it would be a second set of tabs over the screens that lie on the first.
    openOnTabStack(next);
    return '';
  } catch {
    return '/';
  }
}

// A link that waits for a member who logs out is not for the next one.
onMemberForgotten(clearPendingLink);
