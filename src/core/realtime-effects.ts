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

const EFFECTS: { [Event in ServerEvent]: (payload: ServerEvents[Event]) => Effect } = {
  message: (message) => ({
    history: [message.threadId, (history) => withMessage(history, message)],
    invalidate: [keys.chat.threads],
  }),
  read: ({ threadId, readThroughMessageId }) => ({
    history: [threadId, (history) => withReceipt(history, readThroughMessageId)],
    invalidate: [],
  }),
  unread: (total) => ({ set: [[keys.chat.unread, total]], invalidate: [] }),
  typing: () => ({ invalidate: [] }),
  thread: ({ threadId }) => ({
    invalidate: [keys.chat.thread(threadId), keys.chat.threads, keys.chat.games, keys.notifications.dots],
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
  notification: () => ({ invalidate: [keys.notifications.dots, keys.notifications.list] }),
};

export const REALTIME_EVENTS = Object.keys(EFFECTS) as ServerEvent[];

export const effectsOf = <Event extends ServerEvent>(event: Event, payload: ServerEvents[Event]): Effect =>
  EFFECTS[event](payload);
