import type { Service } from '../../kit/service';
import type { Member } from '../members';
import { resolveRow } from '../notices';
import { peerIn, unreadIn, unreadTotal, type Conversation, type StoredMessage } from './conversations';
import { receiptsOf } from './views';

/** The member has seen what came up to the message `through`, or all there is; where both allow it, the other one learns of it. */
export function markSeen(
  service: Service,
  conversation: Conversation,
  member: Member,
  sessionId?: string | null,
  through?: string | null,
): void {
  const { id: threadId, messages, seen } = conversation;
  const before = seen[member.id] ?? 0;
  const now = through === undefined ? messages.length : messages.findIndex(({ id }) => id === through) + 1;
  seen[member.id] = Math.max(before, now);
  if (!unreadIn(conversation, member.id)) resolveRow(service, member, `thread:${threadId}`);
  if (now <= before) return;
  const peer = peerIn(service, conversation, member.id);
  const { readThroughMessageId } = receiptsOf(service, conversation, peer);
  if (readThroughMessageId) service.sockets.to(peer.id).emit('read', { threadId, readThroughMessageId });
  service.sockets.to(member.id).emit('unread', { total: unreadTotal(service, member) });
  // Their other phones still show the conversation as unread.
  if (sessionId) service.sockets.to(member.id).except(sessionId).emit('thread', { threadId });
}

/** One reaction a person; null takes it back. */
export function setReaction(
  service: Service,
  { id: threadId, members }: Conversation,
  message: StoredMessage,
  { id: userId }: Member,
  reaction: string | null,
): void {
  message.reactions = message.reactions.filter((given) => given.userId !== userId);
  if (reaction) message.reactions.push({ userId, reaction });
  service.sockets.to(members).emit('reaction', { threadId, messageId: message.id, userId, reaction });
}
