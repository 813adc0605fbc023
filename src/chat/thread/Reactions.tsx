import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';

import { chatApi } from '@/core/chat/chat-api';
import { withReaction } from '@/core/chat/history';
import { editHistory } from '@/core/chat/history-cache';
import { useMemberId } from '@/core/member';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { HistoryMessage } from '@/core/wire/chat';
import { useReturnFocus } from '@/ui/focus-return';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { ReactionFan } from './ReactionFan';
import { useThreadScope, useThreadState } from './thread-scope';

/** The fan over the message that was held, and the sending of what is picked in it. */
export function Reactions({ messages }: { messages: readonly HistoryMessage[] }) {
  const { threadId, closed, state } = useThreadScope();
  const showError = useApiErrorToast();
  const userId = useMemberId() ?? 'me';
  const fan = useThreadState((now) => now.fan);
  const latest = useRef({ messageId: '' });

  const usable = useIsFocused() && !closed;
  useEffect(() => (usable ? () => state.setState({ fan: null }) : undefined), [usable, state]);
  useReturnFocus(!!fan);
  if (!fan) return null;

  const { messageId, anchor } = fan;
  const reactions = messages.findLast(({ id }) => id === messageId)?.reactions;
  const mine = reactions?.find((given) => given.userId === userId)?.reaction;
  const close = () => state.setState({ fan: null });
  const show = (reaction: string | null) =>
    editHistory(threadId, (history) => withReaction(history, { messageId, userId, reaction }));

  function react(reaction: string | null) {
    const pick = { messageId };
    latest.current = pick;
    close();
    show(reaction);
    chatApi.react(messageId, reaction).catch((error) => {
      // The member has picked another one since, which is still on its way.
      if (latest.current !== pick && latest.current.messageId === messageId) return;
      show(mine ?? null);
      showError(error);
      void queryClient.invalidateQueries({ queryKey: keys.chat.messages(threadId) });
    });
  }

  return <ReactionFan anchor={anchor} mine={mine} onPick={react} onClose={close} />;
}
