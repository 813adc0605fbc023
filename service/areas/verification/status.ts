import type { IsoTime } from '@/core/wire/common';
import type {
  Liveness,
  VerificationReason,
  VerificationState,
  VerificationStatus,
} from '@/core/wire/verification';

import { perMember, type Member } from '../members';

const REVIEW_HOURS = 24;

export const DOT = { tab: 'profile', rowKey: 'verification' };

/** The last selfie. Its picture is never served: only what a reviewer needs to know of it is kept. */
export interface Selfie {
  id: string;
  liveness: Liveness;
  bytes: number;
  submittedAt: IsoTime;
  /** Null while it waits for a decision. */
  decidedAt: IsoTime | null;
  reasonCode: VerificationReason | null;
  /** A person was asked to look at it. */
  escalated: boolean;
  /** The day after its refusal on which the member was last reminded. */
  remindedOnDay?: number;
}

export const checksOf = perMember<{ selfie: Selfie | null; rejections: number }>('verification', () => ({
  selfie: null,
  rejections: 0,
}));

/** `member.verified` has the last word, so that an account made verified needs no selfie. */
function stateOf(member: Member): VerificationState {
  const { selfie, rejections } = checksOf(member);
  if (member.verified) return 'verified';
  if (!selfie) return 'unverified';
  if (!selfie.decidedAt) return selfie.escalated ? 'human_review' : 'pending';
  return rejections > 1 ? 'rejected_2' : 'rejected_1';
}

export const underReview = (member: Member): boolean => ['pending', 'human_review'].includes(stateOf(member));

export function verificationOf(member: Member): VerificationStatus {
  const { selfie, rejections } = checksOf(member);
  const state = stateOf(member);
  const escalated = selfie?.escalated ?? false;
  return {
    state,
    reasonCode: selfie?.reasonCode ?? null,
    submittedAt: selfie?.submittedAt ?? null,
    decidedAt: selfie?.decidedAt ?? null,
    expectedHours: underReview(member) ? REVIEW_HOURS : null,
    // What a person has refused goes to nobody else: it takes a new selfie.
    canEscalate: state === 'rejected_2' && !escalated,
    reason: null,
    verificationId: selfie?.id ?? null,
    rejections,
    escalated,
  };
}
