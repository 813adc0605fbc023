import {
  REASONS,
  type VerificationReason,
  type VerificationState,
  type VerificationStatus,
} from '@/core/wire/verification';

type StatusView = 'selfie' | 'pending' | 'rejected' | 'human' | 'verified';

const VIEWS: Record<VerificationState, StatusView> = {
  unverified: 'selfie',
  pending: 'pending',
  human_review: 'pending',
  rejected_1: 'rejected',
  rejected_2: 'rejected',
  verified: 'verified',
};

/** Undefined for a state that only a newer service knows. */
export const screenFor = ({ state, canEscalate }: VerificationStatus): StatusView | undefined =>
  state === 'rejected_2' && canEscalate ? 'human' : VIEWS[state];

/** It is the member's move: no selfie is waiting for a decision. */
export const needsSelfie = (status: VerificationStatus | undefined): boolean =>
  status?.state === 'unverified' || status?.state === 'rejected_1' || status?.state === 'rejected_2';

export const reasonKey = (code: VerificationReason | null) =>
  `j2.reason.${REASONS.find((reason) => reason === code) ?? 'other'}` as const;

const LIGHT_TIPS = [
  { icon: 'sun', key: 'j2.tip.window' },
  { icon: 'eyeglasses', key: 'j2.tip.sunglasses' },
  { icon: 'turn', key: 'j2.tip.turn' },
] as const;

const LIKENESS_TIPS = [
  { icon: 'sun', key: 'j2.tip.bright' },
  { icon: 'eyeglasses', key: 'j2.tip.glassesHats' },
  { icon: 'phone', key: 'j2.tip.eyeLevel' },
] as const;

export type Tip = (typeof LIGHT_TIPS | typeof LIKENESS_TIPS)[number];

export const tipsFor = (code: VerificationReason | null): readonly Tip[] =>
  code === 'mismatch_photo' || code === 'glasses_or_hat' || code === 'angle' ? LIKENESS_TIPS : LIGHT_TIPS;
