import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { PendingRing } from '@/ui/controls/loaders';

import type { BadgeState } from './verification-api';

/** Decorative: the words beside it say the same. */
export function VerificationBadge({ state, size = 16 }: { state: BadgeState; size?: number }) {
  if (state === 'pending') return <PendingRing size={size} />;
  return <VerifiedBadge size={size} label={null} tone={state === 'rejected' ? 'error' : 'verified'} />;
}
