import type { IsoTime } from './common';

export const APPEAL_MAX = 500;

export const RESTRICTION_REASONS = [
  'off_platform',
  'harassment',
  'spam',
  'fake_profile',
  'inappropriate_content',
  'underage',
  'scam',
  'other',
] as const;
export type RestrictionReason = (typeof RESTRICTION_REASONS)[number];

export type RestrictionState = 'suspended' | 'appeal_sent' | 'appeal_declined' | 'reinstated' | 'active';

export interface Restriction {
  state: RestrictionState;
  reasonCategory?: RestrictionReason;
  canAppeal: boolean;
  /** The one that is open. */
  appeal?: { answerBy: IsoTime };
}
