import { accountApi } from '@/core/account-api';
import { ApiError, isRestriction } from '@/core/errors';
import { lastKnownOnboarded, myProfile } from '@/core/me';
import { registrationApi } from '@/core/registration-api';
import { serviceNow } from '@/core/service-clock';
import { accountCache } from '@/core/storage';

import { markLanded, RESTRICTED } from './boot-state';
import { anchorRoute, restoreOwedFor } from './landing';
import { land } from './navigate';
import { holdRestricted } from './restricted';
import { HOME } from './route-table';

const RESTORE_SHOWN = 'j7.restoreShown';

export interface AnchorOptions {
  /** Shows the way so far before an unfinished registration goes on. */
  resume?: boolean;
}

const restoreOwed = (restoredAt: string | null, now = serviceNow()): boolean =>
  restoreOwedFor(restoredAt, accountCache.getString(RESTORE_SHOWN), now);

export function markRestoreShown(restoredAt: string | null): void {
  if (restoredAt) accountCache.set(RESTORE_SHOWN, restoredAt);
}

/** Where this member belongs now. */
export async function resolveAnchor(options: AnchorOptions = { resume: true }): Promise<string> {
  let route: string;
  try {
    const me = await myProfile.readAgain();
    route = anchorRoute(me, me.onboarding.onboarded ? null : await registrationApi.readAgain(), options);
  } catch (error) {
    if (isRestriction(error)) return RESTRICTED;
    if (!(error instanceof ApiError) && lastKnownOnboarded()) return HOME;
    throw error;
  }
  if (route !== HOME) return route;
  const greeting = await accountApi.readAgain().then(
    (account) => restoreOwed(account.restoredAt),
    () => false,
  );
  return greeting ? '/settings/restore' : HOME;
}

/** `wanted`: false once the member has gone elsewhere, where they then stay. */
export async function goToAnchor(options?: AnchorOptions, wanted = () => true): Promise<void> {
  const path = await resolveAnchor(options);
  if (path === RESTRICTED) return holdRestricted();
  if (!wanted()) return;
  land(path);
  markLanded(path);
}

/** The member put off the live selfie during the first steps. */
export const deferSelfie = (): void => accountCache.set('onboarding.selfieDeferred', true);
