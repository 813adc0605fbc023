import { isBlankQuery, searchFilter } from '@/core/search-fold';
import {
  CONVERSATION_SEARCH_LIMIT,
  type ConversationMessageHit,
  type ConversationSearch,
} from '@/core/wire/chat';
import { searchSnippet } from '@/i18n/conversation-search';

import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { signedIn } from '../members';
import { conversationsWith } from './conversations';
import { threadOf } from './views';

const MAX_QUERY = 100;

/** Names, texts and captions in the member's own conversations. */
export const conversationSearch: Area = ({ api }, service) => {
  api.get<{ Querystring: { q?: unknown } }>('/search/conversations', (request): ConversationSearch => {
    const me = signedIn(request);
    const { q } = request.query;
    if (typeof q !== 'string' || q.length > MAX_QUERY || isBlankQuery(q))
      refuse(400, 'invalid_request', { field: 'q' });

    const own = conversationsWith(service, me).map((conversation) => ({
      messages: conversation.messages.filter(({ kind }) => kind === 'text' || kind === 'image'),
      thread: threadOf(service, conversation, me),
    }));
    const found = own
      .flatMap(({ messages, thread }) =>
        searchFilter(messages, q, ({ body }) => body).map((message) => ({ message, thread })),
      )
      .reverse()
      .sort((a, b) => b.message.sentAt.localeCompare(a.message.sentAt));

    return {
      threads: searchFilter(own, q, ({ thread }) => thread.peer.firstName).map(({ thread }) => thread),
      messages: found
        .slice(0, CONVERSATION_SEARCH_LIMIT)
        .map(({ message, thread }): ConversationMessageHit => ({
          threadId: thread.id,
          messageId: message.id,
          peer: thread.peer,
          mine: message.authorId === me.id,
          kind: message.kind === 'image' ? 'image' : 'text',
          sentAt: message.sentAt,
          ...searchSnippet(message.body, q),
        })),
      more: found.length > CONVERSATION_SEARCH_LIMIT,
    };
  });
};
