import type { IsoTime } from './common';

export const NOTIFICATION_KINDS = [
  'match',
  'message',
  'photo_approved',
  'photo_rejected',
  'voice_intro_approved',
  'voice_intro_rejected',
  'announcement',
  'support_reply',
  'story_like',
  'story_removed',
  'call_missed',
  'safety_report_reviewed',
  'safety_warning',
  'safety_account_action',
  'data_export_ready',
  'verification_approved',
  'verification_rejected',
  'verification_reminder',
  'verification_submitted',
  'saved_person_verified',
  'verified_interest',
  'interest',
  'new_people_intention',
  'game_glance_ready',
  'game_said_ready',
  'game_tot_matches',
  'game_chat_turn',
  'birthday',
  'focus_reset',
  'award_credited',
  'award_reversed',
  'referral_rewarded',
  'leaderboard_weekly',
] as const;
export type NotificationKind = (typeof NOTIFICATION_KINDS)[number];

/** An unresolved notice keeps its dots this long. */
export const DOT_LIFETIME_MS = 604_800_000;

/** Where a notice leads: a screen of the service's own catalogue. */
export interface NoticeDestination {
  screenId: string;
  stateId?: string;
  params: Record<string, string>;
}

export interface AppNotification {
  id: string;
  kind: NotificationKind;
  title: string;
  body: string;
  link: string | null;
  read: boolean;
  createdAt: IsoTime;
  payload: Record<string, unknown>;
  photo?: string | null;
  screenshotProtect?: boolean;
  destination?: NoticeDestination | null;
  resolvedAt?: string | null;
}

/** An unresolved notice, placed on a tab and, where it concerns one, on a row of it. */
export interface NoticeDotPath {
  id: string;
  tab: string;
  rowKey: string;
  /** The screen whose showing resolves the notice. */
  destination: NoticeDestination | null;
}

export interface NoticeDots {
  paths: NoticeDotPath[];
}
