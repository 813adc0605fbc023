import { track } from '@/core/telemetry/analytics';

type PendingAction =
  | 'interest_unverified_sent'
  | 'review_info_opened'
  | 'details_opened'
  | `recipient_${'wait' | 'interested'}`
  | `explainer_${'message' | 'leaderboard'}`
  | `tour_card:${string}`;

/** What members do while they wait to be verified. */
export const trackPending = (type: PendingAction): void => track('verif_pending_action', { type });
