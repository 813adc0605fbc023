import { onlineManager } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';

import { chatApi } from '@/core/chat/chat-api';
import { backoff } from '@/core/backoff';
import { isRefusal } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { emitRealtime, useRealtimeEvent } from '@/core/realtime';
import { useOnline } from '@/core/use-online';
import { buzzForInvite } from '@/games/chat/invite-buzz';
import { openThread, setOpenThread } from '@/notifications/open-thread';
import { appPhase, onAppPhase } from '@/platform/lifecycle';
import { feedback } from '@/ui/feedback';
import { useCovered, useCovers } from '@/ui/overlay/cover';

const TYPING_SHOWN_MS = 4_000;
const TYPING_TOLD_EVERY_MS = 3_000;

/** What the other person does while the conversation is open. */
export function usePeerActivity(threadId: string, peerId: string) {
  const focused = useIsFocused();
  /** Grows with every sign of typing; 0 = none. */
  const [typed, setTyped] = useState(0);
  const [arrived, setArrived] = useState<ReadonlySet<string>>(new Set());

  useRealtimeEvent('typing', (event) => {
    if (event.threadId === threadId) setTyped((signs) => signs + 1);
  });
  useEffect(() => {
    if (!typed) return;
    const timer = setTimeout(() => setTyped(0), TYPING_SHOWN_MS);
    return () => clearTimeout(timer);
  }, [typed]);

  useRealtimeEvent('message', (message) => {
    if (message.threadId !== threadId || message.authorId !== peerId) return;
    setTyped(0);
    setArrived((ids) => new Set(ids).add(message.id));
    if (!focused) return;
    // An invitation to a game has a sound of its own, also while its card isn't in the list.
    if (message.game?.status === 'invited') buzzForInvite(message.game.id, message.game.sentAt);
    else feedback('messageIn');
  });

  return { typing: typed > 0, arrived };
}

/** Tells the other person that the member is typing. */
export function useTypingSignal(threadId: string): () => void {
  const toldAt = useRef(-Infinity);
  return () => {
    // Offline it would be kept, and told when it is no longer true.
    if (performance.now() - toldAt.current < TYPING_TOLD_EVERY_MS || !onlineManager.isOnline()) return;
    toldAt.current = performance.now();
    emitRealtime('typing', { threadId });
  };
}

/** Says so until the service has heard it, or until it is called off. */
function markRead(threadId: string, newest: string | null, onHeard: () => void): () => void {
  // The lock comes up in the very moment in which the app comes back.
  if (useCovers.getState().up) return () => {};
  const refresh = (queryKey: readonly string[]) => void queryClient.invalidateQueries({ queryKey });
  let timer: ReturnType<typeof setTimeout>;
  let inVain = 0;
  let over = false;
  const tell = () =>
    void chatApi.read(threadId, newest).then(
      () => {
        onHeard();
        [keys.chat.threads, keys.chat.unread, keys.notifications.all].forEach(refresh);
      },
      (error) => {
        if (!over && !isRefusal(error)) timer = setTimeout(tell, backoff(++inVain));
      },
    );
  tell();
  return () => {
    over = true;
    clearTimeout(timer);
  };
}

/**
 * A conversation counts as read, through the newest message from the other person that the member has seen, only while
 * it is in front and `whole`: it holds all that has come.
 */
export function useReading(threadId: string, newest: string | null, whole: boolean): void {
  const heard = useRef<string | null>(undefined);
  const focused = useIsFocused();
  const covered = useCovered();
  const active = useSyncExternalStore(onAppPhase, appPhase, appPhase) === 'active';
  const online = useOnline();

  useEffect(() => {
    if (!focused) return;
    setOpenThread(threadId);
    return () => {
      if (openThread() === threadId) setOpenThread(null);
    };
  }, [focused, threadId]);

  useEffect(() => {
    if (!focused || covered || !active || !online || !whole || heard.current === newest) return;
    return markRead(threadId, newest, () => (heard.current = newest));
  }, [focused, covered, active, online, whole, newest, threadId]);
}
