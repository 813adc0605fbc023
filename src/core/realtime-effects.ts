import type { QueryKey } from '@tanstack/react-query';

import { laterCall } from './chat/call-record';
import { withMessage, withReaction, withReceipt, type HistoryEdit } from './chat/history';
import { keys } from './query-keys';
import type { Call } from './wire/calls';
import type { ServerEvents } from './wire/realtime';

export type ServerEvent = keyof ServerEvents;

/** What an event changes in the server data: entries written whole, messages edited, keys to fetch again. */
export interface Effect {
  set?: [key: QueryKey, data: unknown][];
  history?: [threadId: string, edit: HistoryEdit];
  invalidate: QueryKey[];
}

const NEWS = new Map<string | undefined, QueryKey>([
  ['photo_approved', keys.me],
  ['photo_rejected', keys.me],
  ['voice_intro_approved', keys.me],
  ['voice_intro_rejected', keys.me],
  ['safety_account_action', keys.account.restriction],
  ['support_reply', keys.support.all],
  ['data_export_ready', keys.support.all],
  // One without a name is a riddle for "Who glanced?".
  ['interest', keys.games.glance],
  ['game_glance_ready', keys.games.glance],
  ['game_said_ready', keys.games.said],
  ['game_tot_matches', keys.games.totMatches],
  ['focus_reset', keys.games.focus],
  ['birthday', keys.games.birthday],
  ['award_credited', keys.points.all],
  ['award_reversed', keys.points.all],
  ['referral_rewarded', keys.points.all],
  ['leaderboard_weekly', keys.points.all],
]);

/** What a notice of this kind tells of: whatever is known of it is out of date. */
export const newsOf = (kind: string | undefined): QueryKey[] => {
  const key = NEWS.get(kind);
  if (!key) return [];
  // The hub says which games are ready.
  return key[0] === keys.games.all[0] ? [key, keys.games.hub] : [key];
};

const EFFECTS: { [Event in ServerEvent]: (payload: ServerEvents[Event]) => Effect } = {
  message: (message) => ({
    history: [message.threadId, (history) => withMessage(history, message)],
    // A game's message comes without the game: its page has it, and how it leaves the games before it.
    invalidate: [
      keys.chat.threads,
      ...(message.kind === 'game' ? [keys.chat.messages(message.threadId)] : []),
    ],
  }),
  read: ({ threadId, readThroughMessageId }) => ({
    history: [threadId, (history) => withReceipt(history, readThroughMessageId)],
    invalidate: [],
  }),
  unread: (total) => ({ set: [[keys.chat.unread, total]], invalidate: [] }),
  typing: () => ({ invalidate: [] }),
  thread: ({ threadId }) => ({
    invalidate: [
      keys.chat.thread(threadId),
      keys.chat.threads,
      keys.chat.games,
      keys.notifications.dots,
      // It may suggest a reply there.
      keys.points.today,
    ],
  }),
  reaction: (event) => ({
    history: [event.threadId, (history) => withReaction(history, event)],
    invalidate: [keys.chat.threads],
  }),
  game: ({ threadId, gameId }) => ({ invalidate: [keys.chat.game(gameId), keys.chat.thread(threadId)] }),
  call: (call) => ({
    set: [[keys.calls.call(call.id), (known?: Call | null) => laterCall(known, call)]],
    invalidate: [keys.chat.messages(call.threadId)],
  }),
  'call:signal': () => ({ invalidate: [] }),
  verification: (status) => ({ set: [[keys.verification.status, status]], invalidate: [keys.me] }),
  mutual: () => ({ invalidate: [keys.chat.threads, keys.discover.glances, keys.notifications.dots] }),
  points: () => ({ invalidate: [keys.points.all] }),
  notification: ({ kind }) => ({
    invalidate: [keys.notifications.dots, keys.notifications.list, ...newsOf(kind)],
  }),
};

export const REALTIME_EVENTS = Object.keys(EFFECTS) as ServerEvent[];

export const effectsOf = <Event extends ServerEvent>(event: Event, payload: ServerEvents[Event]): Effect =>
  EFFECTS[event](payload);
