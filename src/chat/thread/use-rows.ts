import { useEffect, useEffectEvent, useRef } from 'react';

import { refreshThread } from '@/core/chat/chat-api';
import type { History } from '@/core/chat/history';
import type { OutboxItem } from '@/core/chat/outbox-queue';
import type { ThreadDetail } from '@/core/wire/chat';
import { useInvitesUnderWay } from '@/games/chat/game-state';

import { buildItems, heldForTone, shownState } from '../data/items';
import { usePeerActivity, useReading } from '../data/use-live-thread';
import { rememberTip, tipPlace, wasFine } from './safety-marks';
import { useOffersStarters, useThreadScope, useThreadState } from './thread-scope';

/** The rows of the open conversation, kept live, and how many of them are still on their way out. */
export function useRows(
  detail: ThreadDetail,
  { messages, olderCursor, newerCursor, behind }: History,
  outbox: readonly OutboxItem[],
  /** When the newest message that has been in sight was sent; 0 = none yet. */
  seenThrough: number,
) {
  const { threadId, state } = useThreadScope();
  const peerId = detail.peer.id;
  const { typing, arrived } = usePeerActivity(threadId, peerId);
  const note = useThreadState((now) => now.note?.kind ?? null);
  const fine = useThreadState((now) => now.fine);
  const invites = useInvitesUnderWay(threadId);
  const intro = useOffersStarters();

  const newestReceived = messages.findLast(({ authorId }) => authorId === peerId);
  const newestSeen = messages.findLast(
    ({ authorId, sentAt }) => authorId === peerId && Date.parse(sentAt) <= seenThrough,
  );
  const upToDate = !behind && !newerCursor && newestSeen === newestReceived;
  useEffect(() => {
    state.setState({ upToDate });
  }, [state, upToDate]);
  const seen = seenThrough > 0 || !messages.length;
  useReading(threadId, newestSeen?.id ?? null, seen && !behind && !newerCursor);
  useUnlockCount(detail, messages.at(-1)?.id);

  const tipFor = tipPlace(threadId, messages, peerId);
  useEffect(() => {
    if (tipFor) rememberTip(threadId, tipFor);
  }, [threadId, tipFor]);

  // A text held back for its tone returns to the composer, unless something new stands there.
  const held = outbox.findLast(heldForTone);
  const takeBack = useEffectEvent(() => {
    if (held && !state.getState().draft.trim()) state.setState({ draft: held.body, draftFrom: held.id });
  });
  useEffect(() => takeBack(), [held?.id]);

  const rows = buildItems({
    messages,
    behind,
    peerId,
    startLoaded: olderCursor === null,
    outbox,
    typing: typing && !newerCursor,
    arrived,
    receiptsActive: detail.readReceipts.active,
    state: shownState(detail),
    botherDone: (id) => fine.includes(id) || wasFine(id),
    tipFor,
    note,
    intro,
  });
  const queued = outbox.filter((item) => item.state === 'queued').length;
  return { rows, outgoing: queued + invites };
}

/** Until calls are open, every new message changes what the record says about them. */
function useUnlockCount({ id, video }: ThreadDetail, newestId: string | undefined): void {
  const counted = useRef(newestId);
  useEffect(() => {
    if (counted.current !== newestId && !video.unlocked) void refreshThread(id);
    counted.current = newestId;
  }, [id, newestId, video.unlocked]);
}
