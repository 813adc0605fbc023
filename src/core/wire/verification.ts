import type { IsoTime } from './common';

/** The test a selfie passed; the app sends "head_turn" or "blink". */
export type Liveness = 'head_turn' | 'blink' | 'camera_photo';

export const REASONS = [
  'low_light',
  'face_unclear',
  'sunglasses',
  'glasses_or_hat',
  'angle',
  'head_turn_incomplete',
  'mismatch_photo',
  'not_live',
  'other',
] as const;
export type VerificationReason = (typeof REASONS)[number];

export type VerificationState =
  'unverified' | 'pending' | 'verified' | 'rejected_1' | 'rejected_2' | 'human_review';

export interface VerificationStatus {
  state: VerificationState;
  reasonCode: VerificationReason | null;
  submittedAt: IsoTime | null;
  decidedAt: IsoTime | null;
  expectedHours: number | null;
  /** The member may ask for a review by a person. */
  canEscalate: boolean;
  /** Written by the service. */
  reason: string | null;
  verificationId: string | null;
  rejections: number;
  escalated: boolean;
}
