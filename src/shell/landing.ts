import { msSince } from '@/core/ms-since';
import type { MyProfile } from '@/core/wire/profile';
import type { RegistrationState, RegistrationStep } from '@/core/wire/registration';

import { QUICK_SIGN_IN } from './boot-state';
import { HOME } from './route-table';

const RESTORE_FRESH_MS = 86_400_000;
const RELOCK_AFTER_MS = 300_000;

export type BootDestination = '/language' | typeof QUICK_SIGN_IN | 'anchor' | '/login' | '/welcome';

/** Where a start leads; "anchor" leaves it to the member's own profile. */
export function bootRoute(start: {
  langChosen: boolean;
  session: 'signedIn' | 'signedOut';
  quickSignIn: boolean;
  remembered: boolean;
}): BootDestination {
  if (!start.langChosen) return '/language';
  if (start.session === 'signedIn') return start.quickSignIn ? QUICK_SIGN_IN : 'anchor';
  return start.remembered ? '/login' : '/welcome';
}

export const SIGNUP_ROUTES: Record<Exclude<RegistrationStep, 'done'>, string> = {
  phone: '/signup/phone',
  agreements: '/signup/agreements',
  birth_date: '/signup/birth-date',
  basics: '/signup/essentials',
  photo: '/signup/photo',
};

export function anchorRoute(
  me: MyProfile,
  registration: RegistrationState | null,
  options: { resume?: boolean } = {},
): string {
  if (me.onboarding.onboarded) return HOME;
  const step = registration?.step ?? 'agreements';
  if (step === 'done') return HOME;
  const routes: Partial<Record<RegistrationStep, string>> = options.resume ? {} : SIGNUP_ROUTES;
  // Also for a step that only a newer service knows.
  return routes[step] ?? '/signup/resume';
}

/** An account restored within the last day is greeted once. */
export function restoreOwedFor(
  restoredAt: string | null | undefined,
  shown: string | null | undefined,
  now: number,
): boolean {
  if (!restoredAt || restoredAt === shown) return false;
  return now - Date.parse(restoredAt) < RESTORE_FRESH_MS;
}

export function needsRelock(state: {
  quickSignIn: boolean;
  relock: boolean;
  signedIn: boolean;
  backgroundAt: number | null;
  now: number;
  afterMs?: number;
}): boolean {
  const { quickSignIn, relock, signedIn, backgroundAt, now, afterMs = RELOCK_AFTER_MS } = state;
  if (!quickSignIn || !relock || !signedIn || backgroundAt === null) return false;
  return msSince(backgroundAt, now) >= afterMs;
}
