import { leadsElsewhere, path } from '@/core/path';
import type { NoticeDestination } from '@/core/wire/notices';
import { appPathFor } from '@/shell/app-paths';
import { RESTRICTED } from '@/shell/boot-state';

import type { NoticeRef } from './notice-ref';

export const CENTRE = '/notifications';
export const UNAVAILABLE = '/notifications/unavailable';

function below(folder: string, id: string | undefined): string | null {
  const whole = folder + path`/${id ?? ''}`;
  return leadsElsewhere(whole) ? null : whole;
}

type Rule = string | ((params: Partial<Record<string, string>>, stateId?: string) => string | null);

const conversation: Rule = ({ conversationId }) => below('/chat', conversationId);

/** The service's names for screens. */
const DESTINATIONS = new Map<string, Rule>([
  ['APP-CHAT-MESSAGE-STATES', conversation],
  ['APP-CHAT-GAME-INVITE', conversation],
  ['APP-CHAT-PENDING', '/home'],
  ['APP-DISCOVERY-PROFILE-DETAILS', ({ memberId }) => below('/person', memberId)],
  ['APP-DISCOVERY-CARD-MOTION', '/discover'],
  ['APP-GAMES-WHO-GLANCED', '/games/glance'],
  ['APP-GAMES-WHO-SAID-IT', '/games/said'],
  ['APP-GAMES-THIS-OR-THAT', '/games/this-or-that'],
  ['APP-GAMES-BIRTHDAY', '/birthday'],
  ['APP-GAMES-FOCUS', '/focus'],
  ['APP-GAMES-GAMES-HUB', '/games'],
  ['APP-VERIFY-VERIFIED', '/verification/verified'],
  ['APP-VERIFY-REJECTED', '/verification/review?from=notification'],
  ['APP-VERIFY-LIVE-SELFIE', '/selfie?from=push'],
  ['APP-VERIFY-PENDING', '/verification/review'],
  ['APP-NOTIF-LIST', CENTRE],
  ['APP-SAFETY-SAFETY-TAB', '/safety'],
  ['APP-ACCOUNT-RESTRICTED', RESTRICTED],
  ['APP-SUPPORT-TICKET-DETAIL', ({ ticketId }) => below('/help/tickets', ticketId)],
  ['APP-SUPPORT-MY-TICKETS', '/help/tickets'],
  ['APP-PROFILE-PHOTOS', '/profile/photos'],
  ['APP-PROFILE-VOICE-PROMPT', '/profile/edit?focus=voice'],
  [
    'APP-REWARDS-LIFETIME',
    ({ entryId }, stateId) =>
      stateId === 'EntryDetail' && entryId ? path`/points?entry=${entryId}` : '/points',
  ],
  ['APP-REWARDS-LEADERBOARD', '/leaderboard'],
]);

export const KNOWN_SCREENS = [...DESTINATIONS.keys()];

/** Null for a screen that this version doesn't have, or without a value that it needs. */
export function pathForDestination(destination: NoticeDestination | null | undefined): string | null {
  const rule = destination && DESTINATIONS.get(destination.screenId);
  if (!rule) return null;
  return typeof rule === 'string' ? rule : rule(destination.params ?? {}, destination.stateId);
}

/** The notice is shown in the centre itself. */
export const inList = (destination: NoticeDestination | null | undefined): boolean =>
  destination?.screenId === 'APP-NOTIF-LIST';

/** The router drops a parameter called "screen". */
export const unavailablePath = (destination: NoticeDestination | null | undefined, id?: string): string =>
  UNAVAILABLE + path`?screenId=${destination?.screenId ?? ''}` + (id ? path`&id=${id}` : '');

function pathForKind({ kind, threadId }: NoticeRef): string | null {
  switch (kind) {
    case 'message':
    case 'match':
      return below('/chat', threadId);
    case 'call_missed':
      return below('/chat', threadId) ?? '/home';
    case 'birthday':
      return '/birthday';
    case 'verification_approved':
      return '/verification/verified';
    case 'verification_rejected':
      return '/verification/review?from=notification';
    case 'verification_reminder':
      return '/selfie?from=push';
    case 'photo_approved':
    case 'photo_rejected':
      return '/profile/photos';
    case 'voice_intro_approved':
    case 'voice_intro_rejected':
      return '/profile/edit?focus=voice';
    case 'data_export_ready':
      return '/help/tickets';
    case 'safety_report_reviewed':
      return CENTRE;
    case 'award_credited':
    case 'referral_rewarded':
      return '/points';
    default:
      return null;
  }
}

/** By the destination, else by the kind, else by the link. */
export function notificationRoute(ref: NoticeRef): string {
  const { id, destination, link } = ref;
  if (!destination?.screenId) return pathForKind(ref) ?? appPathFor(link) ?? CENTRE;
  if (inList(destination) && id) return CENTRE + path`?open=${id}`;
  return pathForDestination(destination) ?? unavailablePath(destination, id);
}
