import type { ThreadOrigin } from '@/core/wire/chat';
import type { InterestElement, Opener } from '@/core/wire/interest';

import type { Service } from '../../kit/service';
import type { Member } from '../members';
import {
  addMessage,
  conversationBetween,
  isClosed,
  startConversation,
  type Conversation,
} from './conversations';

/** What one of the two sent along with their interest. */
interface Approach {
  from: Member;
  note?: string | null;
  element?: InterestElement | null;
}

/** The conversation of a new match; the earlier interest comes first. Notes become its first messages. */
export function openForMatch(
  service: Service,
  approaches: [Approach, Approach],
  origin: ThreadOrigin = 'match',
): Conversation {
  const [{ from: a }, { from: b }] = approaches;
  const open = conversationBetween(service, a.id, b.id);
  if (open && !isClosed(open)) return open;

  const conversation = startConversation(service, a, b, origin);
  for (const { from, note, element } of approaches) {
    if (element) (conversation.elements ??= {})[from.id] = element;
    // The match itself is the news.
    if (note?.trim()) addMessage(service, conversation, from, { body: note.trim(), quiet: true });
  }
  return conversation;
}

/** Who has spoken first, as this member sees it. */
export function openerOf({ messages: [first] }: Conversation, memberId: string): Opener {
  if (!first) return 'none';
  return first.authorId === memberId ? 'me' : 'them';
}
