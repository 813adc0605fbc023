import { onlineManager } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';

import { appPhase, onAppPhase } from '@/platform/lifecycle';
import { readConnection } from '@/platform/network';

import { memberId, onMemberForgotten, useMember, useMemberId } from '../member';
import { createRetryLoop } from './outbox-loop';
import { createOutbox, type Conditions, type OutboxItem, type Sender } from './outbox-queue';
import { isOnlineState } from '../query-client';
import { keptForMember } from '../storage';

export type { OutboxItem };

const KEY = 'outbox.v1';

export const outbox = createOutbox({
  read: () => keptForMember.getString(KEY),
  write: (text) => keptForMember.set(KEY, text),
});

onMemberForgotten(outbox.clear);

let sender: { send: Sender; mayGo: Conditions['mayGo'] } | null = null;

const loop = createRetryLoop({
  outbox,
  send: async (item) => sender?.send(item),
  mayGo: (item) => sender?.mayGo(item) ?? false,
  // What waits may be another member's, until the service has said who is signed in.
  online: () => sender !== null && memberId() !== null && onlineManager.isOnline(),
  foreground: () => appPhase() !== 'background',
});

/** The chat installs it at every sign-in; what waits goes out at once. */
export function setOutboxSender(send: Sender, mayGo: Conditions['mayGo']): void {
  sender = { send, mayGo };
  void loop.now();
}

/** After a message was queued, or what held one back has gone. */
export const kickOutbox = (): void => loop.poke();

/** The messages of a conversation that are not delivered yet, oldest first. */
export function useOutbox(threadId: string): OutboxItem[] {
  const items = useSyncExternalStore(outbox.subscribe, outbox.all, outbox.all);
  const known = useMemberId() !== null;
  return items.filter((item) => known && item.threadId === threadId);
}

/** Lets delivery follow the network, the app's phase and the session. */
export function initOffline(): () => void {
  readConnection().then(
    (state) => onlineManager.setOnline(isOnlineState(state)),
    () => {},
  );

  const stops = [
    onlineManager.subscribe((online) => {
      if (!online) return loop.pause();
      outbox.resetTries();
      void loop.now();
    }),
    onAppPhase((phase) => {
      if (phase === 'active') void loop.now();
      if (phase === 'background') loop.pause();
    }),
    useMember.subscribe(({ id }) => (id === null ? loop.pause() : void loop.now())),
  ];

  return () => {
    for (const stop of stops) stop();
    loop.pause();
  };
}
