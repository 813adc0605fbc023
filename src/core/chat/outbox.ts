import { onlineManager } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';

import { appPhase, onAppPhase } from '@/platform/lifecycle';
import { readConnection } from '@/platform/network';

import { memberId, onMemberForgotten, onMemberLeft, useMember, useMemberId } from '../member';
import { createRetryLoop } from './outbox-loop';
import { createOutbox, isPendingMedia, type OutboxItem, type Sender } from './outbox-queue';
import { isOnlineState } from '../query-client';
import { keptForMember } from '../storage';

export type { OutboxItem };

const KEY = 'outbox.v1';

export const outbox = createOutbox({
  read: () => keptForMember.getString(KEY),
  write: (text) => keptForMember.set(KEY, text),
});

/** Left from an earlier sign-in: perhaps another member's, until the service has said who is signed in. */
let earlier = new Set(outbox.all().map(({ id }) => id));
const isOwn = ({ id }: OutboxItem) => memberId() !== null || !earlier.has(id);

onMemberLeft(() => {
  earlier = new Set(outbox.all().map(({ id }) => id));
});
onMemberForgotten(() => outbox.keepOnly(({ id }) => !earlier.has(id)));

let sender: Sender | null = null;

const loopFor = (concerned: (item: OutboxItem) => boolean) =>
  createRetryLoop({
    outbox,
    send: async (item) => sender?.(item),
    mayGo: (item) => concerned(item) && isOwn(item),
    online: () => sender !== null && onlineManager.isOnline(),
    foreground: () => appPhase() !== 'background',
  });

/** Files go beside the texts, so that a large photo holds up nobody but its own conversation. */
const loops = [loopFor((item) => !isPendingMedia(item)), loopFor(isPendingMedia)];

const deliverAll = () => loops.forEach((loop) => void loop.now());
const pause = () => loops.forEach((loop) => loop.pause());

// What has gone may have held up something of the other kind.
outbox.subscribe(() => loops.forEach((loop) => loop.poke()));

/** The chat installs it at every sign-in; what waits goes out at once. */
export function setOutboxSender(send: Sender): void {
  sender = send;
  deliverAll();
}

/** The member gives a message up. The next one doesn't wait for its next try. */
export function dropMessage(id: string): void {
  outbox.remove(id);
  deliverAll();
}

/** The messages of a conversation that are not delivered yet, oldest first. */
export function useOutbox(threadId: string): OutboxItem[] {
  const items = useSyncExternalStore(outbox.subscribe, outbox.all, outbox.all);
  const known = useMemberId() !== null;
  return items.filter((item) => item.threadId === threadId && (known || isOwn(item)));
}

/** Lets delivery follow the network, the app's phase and the session. */
export function initOffline(): () => void {
  readConnection().then(
    (state) => onlineManager.setOnline(isOnlineState(state)),
    () => {},
  );

  const stops = [
    onlineManager.subscribe((online) => {
      if (!online) return pause();
      outbox.resetTries();
      deliverAll();
    }),
    onAppPhase((phase) => {
      if (phase === 'active') deliverAll();
      if (phase === 'background') pause();
    }),
    useMember.subscribe(({ id }) => {
      if (id === null) return pause();
      // The last member's things went whole, with what this one had written before they were named.
      if (outbox.all().length) outbox.save();
      deliverAll();
    }),
  ];

  return () => {
    for (const stop of stops) stop();
    pause();
  };
}
