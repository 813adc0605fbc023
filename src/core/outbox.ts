import { onlineManager } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';

import { appPhase, onAppPhase } from '@/platform/lifecycle';
import { readConnection } from '@/platform/network';

import { createRetryLoop } from './outbox-loop';
import { createOutbox, type OutboxItem, type Sender } from './outbox-queue';
import { isOnlineState } from './query-client';
import { useSession } from './session';
import { accountCache } from './storage';

export type { OutboxItem };

const KEY = 'outbox.v1';

export const outbox = createOutbox({
  read: () => accountCache.getString(KEY),
  write: (text) => accountCache.set(KEY, text),
});

let sender: Sender | null = null;

const loop = createRetryLoop({
  outbox,
  send: async (item) => sender?.(item),
  online: () => sender !== null && onlineManager.isOnline(),
  foreground: () => appPhase() !== 'background',
});

/** The chat installs it at every sign-in; what waits goes out at once. */
export function setOutboxSender(send: Sender): void {
  sender = send;
  void loop.now();
}

/** After a message was queued. */
export const kickOutbox = (): void => loop.poke();

/** The messages of a conversation that are not delivered yet, oldest first. */
export function useOutbox(threadId: string): OutboxItem[] {
  const items = useSyncExternalStore(outbox.subscribe, outbox.all, outbox.all);
  return items.filter((item) => item.threadId === threadId);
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
    useSession.subscribe((now, before) => {
      if (now.status !== 'signedOut' || before.status === 'signedOut') return;
      loop.pause();
      // A start that ends signed out keeps the messages, should the same member come back.
      if (before.status === 'signedIn') outbox.clear();
      else outbox.save();
    }),
  ];

  return () => {
    for (const stop of stops) stop();
    loop.pause();
  };
}
