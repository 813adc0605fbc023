import type { History } from '@/core/chat/history';
import { isPendingMedia, type OutboxItem, type PendingMedia } from '@/core/chat/outbox-queue';
import type { HistoryMessage, ThreadDetail } from '@/core/wire/chat';

import { dayKey } from '@/i18n/time-labels';

type ShownState = ThreadDetail['state'];
export type LockNote = 'voiceLock' | 'video';

export interface MessageItem {
  kind: 'message';
  m: HistoryMessage;
  own: boolean;
  status: 'sent' | 'read' | null;
  /** It came while the screen was open. */
  arrived: boolean;
}

/** A row of a conversation. An own message keeps one key from the outbox to the service's copy. */
export type ThreadItem = { key: string } & (
  | MessageItem
  | { kind: 'opening' | 'call' | 'game' | 'bother' | 'tip'; m: HistoryMessage }
  | { kind: 'outbox' | 'tone'; item: OutboxItem }
  | { kind: 'pending'; item: PendingMedia }
  | { kind: 'day'; at: number }
  | { kind: 'note'; note: LockNote }
  | { kind: 'intro' | 'receipts' | 'gap' | 'ended' | 'blocked' | 'typing' }
);

export interface ItemsInput {
  /** Oldest first. */
  messages: readonly HistoryMessage[];
  behind: History['behind'];
  peerId: string;
  /** No older page is left. */
  startLoaded: boolean;
  outbox: readonly OutboxItem[];
  typing: boolean;
  arrived: ReadonlySet<string>;
  receiptsActive: boolean;
  state: ShownState;
  botherDone: (messageId: string) => boolean;
  tipFor: string | null;
  note: LockNote | null;
  intro: boolean;
}

interface Group {
  at: number;
  rows: ThreadItem[];
}

/** Being blocked looks like a conversation that has ended. */
export function shownState(detail: ThreadDetail | undefined): ShownState {
  if (detail?.state === 'blocked' && !detail.blockedByMe) return 'ended';
  return detail?.state ?? 'active';
}

export const heldForTone = ({ state, error }: OutboxItem): boolean =>
  state === 'failed' && error === 'tone_check';

const lastRows = new WeakMap<HistoryMessage, ThreadItem & MessageItem>();

/** The same row for as long as it says the same: the list then passes it over. */
function messageRow(m: HistoryMessage, status: MessageItem['status'], arrived: boolean): ThreadItem {
  const last = lastRows.get(m);
  if (last?.status === status && last.arrived === arrived) return last;
  const own = status !== null;
  const row = { kind: 'message' as const, key: (own && m.clientId) || m.id, m, own, status, arrived };
  lastRows.set(m, row);
  return row;
}

function messageGroups(input: ItemsInput): Group[] {
  const { messages, peerId, state } = input;
  const active = state === 'active';
  const lastRead = input.receiptsActive
    ? messages.findLastIndex((m) => m.authorId !== peerId && m.status === 'read')
    : -1;

  function mainRow(m: HistoryMessage, i: number): ThreadItem {
    const own = m.authorId !== peerId;
    const opens = i === 0 && input.startLoaded && !own && m.kind === 'text' && active;
    if (opens) return { kind: 'opening', key: m.id, m };
    if (m.kind === 'call' || m.kind === 'game') return { kind: m.kind, key: m.id, m };
    if (own) return messageRow(m, i <= lastRead ? 'read' : 'sent', false);
    return messageRow(m, null, input.arrived.has(m.id));
  }

  return messages.map((m, i) => {
    const rows = [mainRow(m, i)];
    if (i === lastRead) rows.push({ kind: 'receipts', key: `receipts-${m.id}` });
    if (m.authorId === peerId) {
      const asks = active && m.flags.includes('tone') && !input.botherDone(m.id);
      if (asks) rows.push({ kind: 'bother', key: `bother-${m.id}`, m });
      if (m.id === input.tipFor) rows.push({ kind: 'tip', key: `tip-${m.id}`, m });
    }
    if (m.id === input.behind?.after && i < messages.length - 1) rows.push({ kind: 'gap', key: 'gap' });
    return { at: Date.parse(m.sentAt), rows };
  });
}

/** What is still on its way will be stored after all that is there, however long ago it was written. */
function unsentGroups({ messages, outbox }: ItemsInput, newestAt: number): Group[] {
  const stored = ({ id }: OutboxItem) => messages.findLast(({ clientId }) => clientId === id) !== undefined;
  return outbox
    .filter((item) => !heldForTone(item) && !stored(item))
    .map((item) => ({
      at: item.state === 'failed' ? item.createdAt : Math.max(item.createdAt, newestAt),
      rows: [
        isPendingMedia(item)
          ? { kind: 'pending', key: item.id, item }
          : { kind: 'outbox', key: item.id, item },
      ],
    }));
}

const byTime = (a: Group, b: Group) => a.at - b.at;

function closingRows({ state, note, outbox, typing }: ItemsInput): ThreadItem[] {
  if (state !== 'active') return [{ kind: state, key: state }];
  const rows: ThreadItem[] = [];
  if (note) rows.push({ kind: 'note', key: `note-${note}`, note });
  for (const item of outbox.filter(heldForTone)) rows.push({ kind: 'tone', key: `tone-${item.id}`, item });
  if (typing) rows.push({ kind: 'typing', key: 'typing' });
  return rows;
}

/** The day on which clocks go forward. Messages closer together than this need no look at the calendar. */
const SHORTEST_DAY_MS = 23 * 3_600_000;

/** Newest first, as an inverted list draws them. */
export function buildItems(input: ItemsInput): ThreadItem[] {
  const stored = messageGroups(input);
  const groups = [...stored, ...unsentGroups(input, stored.at(-1)?.at ?? 0)].sort(byTime);

  const items: ThreadItem[] = input.intro ? [{ kind: 'intro', key: 'intro' }] : [];
  let day = -Infinity;
  for (const { at, rows } of groups) {
    if (at - day >= SHORTEST_DAY_MS && dayKey(at) !== day) {
      day = dayKey(at);
      items.push({ kind: 'day', key: `day-${day}`, at });
    }
    items.push(...rows);
  }
  return items.concat(closingRows(input)).reverse();
}

/** The row of the message itself, not a notice under it; −1 without one. */
export const anchorIndex = (items: readonly ThreadItem[], messageId: string | null): number =>
  messageId === null
    ? -1
    : items.findIndex(
        (item) => 'm' in item && item.m.id === messageId && !['bother', 'tip'].includes(item.kind),
      );
