import type { QueryKey } from '@tanstack/react-query';

import { keys } from './query-keys';
import type { ServerEvents } from './wire/realtime';

export type ServerEvent = keyof ServerEvents;

/** What an event changes in the server data: entries written whole, and keys to fetch again. */
export interface Effect {
  set?: [key: QueryKey, data: unknown][];
  invalidate: QueryKey[];
}

const EFFECTS: { [Event in ServerEvent]: (payload: ServerEvents[Event]) => Effect } = {
  message: ({ threadId }) => ({ invalidate: [keys.chat.messages(threadId), keys.chat.threads] }),
  read: ({ threadId }) => ({ invalidate: [keys.chat.messages(threadId)] }),
  unread: (total) => ({ set: [[keys.chat.unread, total]], invalidate: [] }),
  typing: () => ({ invalidate: [] }),
  thread: ({ threadId }) => ({
    invalidate: [
      keys.chat.thread(threadId),
      keys.chat.messages(threadId),
      keys.chat.threads,
      keys.chat.games,
    ],
  }),
  reaction: ({ threadId }) => ({ invalidate: [keys.chat.messages(threadId)] }),
  game: ({ threadId, gameId }) => ({
    invalidate: [keys.chat.game(gameId), keys.chat.messages(threadId), keys.chat.thread(threadId)],
  }),
  call: (call) => ({
    set: [[keys.calls.call(call.id), call]],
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
