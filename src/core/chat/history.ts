import { replaceEqualDeep } from '@tanstack/react-query';

import type { HistoryMessage, HistoryPage, Message } from '../wire/chat';
import type { ReactionEvent } from '../wire/realtime';

/** The stretch of a conversation that this phone holds. */
export interface History {
  /** Oldest first. */
  messages: HistoryMessage[];
  /** Null at the start of the conversation. */
  olderCursor: string | null;
  /** Null once the stretch reaches the newest message. */
  newerCursor: string | null;
  /** The message it was opened at, where the service found it. */
  anchorId: string | null;
  /** The newest message that came with a page. Later ones came one by one, and some may be missing. */
  wholeThrough: string | null;
  /**
   * Set while messages may have come that this phone didn't hear of. `after` names the newest message it held when
   * that began, null for a conversation that was empty.
   */
  behind: { after: string | null } | null;
  /** The latest receipt; it can come before the message it names. */
  readThrough: string | null;
  /** Messages that were left out when the newest were read again: a reaction to them may have been missed. */
  stale: ReadonlySet<string>;
}

export type HistoryEdit = (history: History) => History;

export type IncomingMessage = Message & Partial<Pick<HistoryMessage, 'game'>>;

const idsOf = (messages: HistoryMessage[]) => new Set(messages.map(({ id }) => id));

function without(messages: HistoryMessage[], others: HistoryMessage[]): HistoryMessage[] {
  const taken = idsOf(others);
  return messages.filter(({ id }) => !taken.has(id));
}

/** The held copy itself where nothing has changed, so that its row isn't drawn again. */
function keepingEqual(held: HistoryMessage[], fresh: HistoryMessage[]): HistoryMessage[] {
  const copies = new Map(held.map((message) => [message.id, message]));
  return fresh.map((message) => replaceEqualDeep(copies.get(message.id), message));
}

export const historyOf = (page: HistoryPage): History => ({
  messages: page.items,
  olderCursor: page.nextCursor,
  newerCursor: page.newerCursor ?? null,
  anchorId: page.anchorId ?? null,
  wholeThrough: page.items.at(-1)?.id ?? null,
  behind: null,
  readThrough: null,
  stale: new Set(),
});

export const withOlder = (history: History, page: HistoryPage): History => ({
  ...history,
  messages: [...without(page.items, history.messages), ...history.messages],
  olderCursor: page.nextCursor,
});

export const withNewer = (history: History, page: HistoryPage): History => ({
  ...history,
  messages: [...without(history.messages, page.items), ...page.items],
  newerCursor: page.newerCursor ?? null,
  wholeThrough: page.items.at(-1)?.id ?? history.wholeThrough,
});

/** Whether nothing can be missing between what is held and the newest pages. */
export const meets = (held: History, newest: History): boolean =>
  newest.olderCursor === null || newest.messages.some(({ id }) => id === held.wholeThrough);

/** The newest pages in the place of their copies; what is held of the time before them stays. */
export function withNewest(held: History, newest: History): History {
  const from = held.messages.findIndex(({ id }) => id === newest.messages[0]?.id);
  const before = newest.olderCursor === null ? [] : held.messages.slice(0, Math.max(0, from));
  return {
    ...held,
    messages: [...before, ...keepingEqual(held.messages.slice(before.length), newest.messages)],
    olderCursor: before.length ? held.olderCursor : newest.olderCursor,
    wholeThrough: newest.wholeThrough,
    behind: null,
    stale: idsOf(before),
  };
}

/** For a stretch whose newer messages are still to be read: only what it holds can be out of date. */
export const allStale = (history: History): History => ({
  ...history,
  behind: null,
  stale: idsOf(history.messages),
});

/** From now on messages may come that this phone doesn't hear of. */
export const fallenBehind = (history: History): History =>
  history.behind ? history : { ...history, behind: { after: history.messages.at(-1)?.id ?? null } };

/** The page that was asked for around a message, over the copies that are held. */
export function withCopies(history: History, { items }: HistoryPage, around: string): History {
  const fresh = new Map(keepingEqual(history.messages, items).map((message) => [message.id, message]));
  return {
    ...history,
    messages: history.messages.map((held) => fresh.get(held.id) ?? held),
    stale: new Set([...history.stale].filter((id) => id !== around && !fresh.has(id))),
  };
}

function edited(history: History, at: number, change: Partial<HistoryMessage>): History {
  const messages = [...history.messages];
  messages[at] = { ...messages[at], ...change };
  return { ...history, messages };
}

const isSame = (a: Message, b: Message) =>
  a.id === b.id || (a.clientId !== '' && a.clientId === b.clientId && a.authorId === b.authorId);

/** Over its own copy, else at its time. An answer can be older than the copy: it takes nothing away. */
export function withMessage(history: History, incoming: IncomingMessage): History {
  const at = history.messages.findLastIndex((held) => isSame(held, incoming));
  const old = history.messages[at] as HistoryMessage | undefined;
  const read = old?.status === 'read' || incoming.id === history.readThrough;
  const message: HistoryMessage = {
    ...incoming,
    status: read ? 'read' : incoming.status,
    reactions: incoming.reactions.length || !old ? incoming.reactions : old.reactions,
    game: old?.game ?? incoming.game ?? null,
  };
  if (old) return edited(history, at, message);
  // It belongs to a newer stretch than this one.
  if (history.newerCursor) return history;

  const sentAt = Date.parse(message.sentAt);
  const place = history.messages.findLastIndex((held) => Date.parse(held.sentAt) <= sentAt) + 1;
  if (place === 0 && history.olderCursor) return history;
  return {
    ...history,
    messages: [...history.messages.slice(0, place), message, ...history.messages.slice(place)],
  };
}

export function withReaction(
  history: History,
  { messageId, userId, reaction }: Omit<ReactionEvent, 'threadId'>,
): History {
  const at = history.messages.findLastIndex(({ id }) => id === messageId);
  if (at < 0) return history;
  const others = history.messages[at].reactions.filter((given) => given.userId !== userId);
  return edited(history, at, { reactions: reaction ? [...others, { userId, reaction }] : others });
}

/** Marks that one message: whatever its author wrote before it counts as read with it. */
export function withReceipt(history: History, messageId: string | null): History {
  const at = history.messages.findLastIndex(({ id }) => id === messageId);
  return { ...(at < 0 ? history : edited(history, at, { status: 'read' })), readThrough: messageId };
}
