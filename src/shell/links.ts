import { useSession } from '@/core/session';

import { useBootState } from './boot-state';
import { appPathFor } from './features';
import { isTabRoot, routeSpec } from './route-table';

export const PENDING_LINK_TTL_MS = 600_000;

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
export function isPublicPath(path: string): boolean {
  const bare = path.split('?', 1)[0];
  return HELP_PATHS.includes(bare) || Boolean(routeSpec(bare)?.file.startsWith('(arrival)/'));
}

interface Situation {
  initial: boolean;
  booting: boolean;
  signedOut: boolean;
  /** The quick sign-in stands between the member and the app. */
  locked: boolean;
  now: number;
}

/** The path to open now: "" leaves the router where it is, and the link waits for the landing. */
export function intakeLink(path: string | null, { initial, booting, signedOut, locked, now }: Situation): string {
  if (!path || path === '/') return '/';
  if (initial || booting || locked || (signedOut && !isPublicPath(path))) {
    pending = { path, at: now };
    return initial ? '/' : '';
  }
  return path;
}

/** Turns whatever the system hands over into a path that the app has. */
export function redirectSystemPath({ path, initial }: { path: string; initial: boolean }): string {
  try {
    const asked = path.replace(/^quorel:\/\//, '/').replace(/^\/+/, '/');
    const { booting, locked } = useBootState.getState();
    return intakeLink(asked === '/' ? null : appPathFor(asked, { dev: false }), {
      initial,
      booting,
      locked,
      signedOut: useSession.getState().status === 'signedOut',
      now: Date.now(),
    });
  } catch {
    return '/';
  }
}

export function pendingStep(
  link: PendingLink | null,
  app: { landed: string | null; booting: boolean; locked: boolean; signedIn: boolean; now: number },
): PendingStep {
  if (!link) return { kind: 'none' };
  const { path, at } = link;
  if (app.now - at > PENDING_LINK_TTL_MS) return { kind: 'drop', path };
  if (app.booting || app.locked || !app.landed) return { kind: 'wait' };
  if (app.signedIn) return isTabRoot(app.landed) ? { kind: 'open', path, how: 'stack' } : { kind: 'wait' };
  return isPublicPath(path) ? { kind: 'open', path, how: 'push' } : { kind: 'wait' };
}
