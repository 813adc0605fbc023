import { router } from 'expo-router';

import { markHint, seenHints } from '@/core/hints';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { MyProfile } from '@/core/wire/profile';
import { goToAnchor } from '@/shell/anchor';
import { openOnTabStack } from '@/shell/app-paths';

export const HINT = { tips: 'j2.safety_tips', verified: 'j2.verified_seen' } as const;

/** A selfie that returns to the screen it was opened from. */
export const retakeSelfie = (): void => router.push({ pathname: '/selfie', params: { from: 'screen' } });

export async function backOrAnchor(): Promise<void> {
  if (router.canGoBack()) router.back();
  else await goToAnchor();
}

export async function toDiscover(): Promise<void> {
  const me = queryClient.getQueryData<MyProfile>(keys.me);
  if (!me?.onboarding.onboarded) await goToAnchor();
  else if (router.canDismiss()) openOnTabStack('/discover');
  // A browser can start on the verification itself.
  else router.replace('/discover');
}

export function afterSelfie(onboarding: boolean, from: string | undefined): void {
  if (onboarding) router.replace('/verification');
  else if (from === 'screen' && router.canGoBack()) router.back();
  else router.replace('/verification/review');
}

export async function afterTips(then: string | undefined): Promise<void> {
  markHint(HINT.tips);
  if (then === 'discover') await toDiscover();
  else if (then === 'verification') router.replace('/verification');
  else await backOrAnchor();
}

/** `inFront`: whether the celebration is still the screen on show once the hints have been read. */
export async function afterVerified(inFront: () => boolean): Promise<void> {
  markHint(HINT.verified);
  const seen = await seenHints();
  if (!inFront()) return;
  if (seen.includes(HINT.tips)) await toDiscover();
  else router.replace({ pathname: '/safety-tips', params: { then: 'discover' } });
}
