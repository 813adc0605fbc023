import { completeSignIn } from '@/core/auth';
import { goToAnchor } from '@/shell/anchor';
import { land } from '@/shell/navigate';

import type { Proof } from './otp-session';
import { applyReferral } from './registration/referral';

/** The boxes close into the dot that says the code was right. */
const SEEN_MS = 1050;

/** Signs the member in and puts them where they belong. Rejects only when the phone can't keep the sign-in. */
export async function enterWith({ tokens, national, flow }: Proof): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, SEEN_MS));
  await completeSignIn(tokens, national);
  if (flow === 'signup') await applyReferral();
  await goToAnchor(flow === 'signup' ? { resume: false } : undefined).catch(() => land('/'));
}
