import { accountCache } from '@/core/storage';
import type { HistoryMessage } from '@/core/wire/chat';

const botherKey = (messageId: string) => `chat.bother.${messageId}`;
const tipKey = (threadId: string) => `chat.tip.${threadId}`;

export const wasFine = (messageId: string): boolean => accountCache.getBoolean(botherKey(messageId)) === true;

export const rememberFine = (messageId: string): void => accountCache.set(botherKey(messageId), true);

/** The message under which the safety tip stands: where it stood first, else the oldest that leads elsewhere. */
export const tipPlace = (
  threadId: string,
  messages: readonly HistoryMessage[],
  peerId: string,
): string | null =>
  accountCache.getString(tipKey(threadId)) ??
  messages.find(({ authorId, flags }) => authorId === peerId && flags.includes('off_platform'))?.id ??
  null;

export const rememberTip = (threadId: string, messageId: string): void =>
  accountCache.set(tipKey(threadId), messageId);
