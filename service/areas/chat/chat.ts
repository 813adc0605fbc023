import type { HistoryPage, Message, Thread, ThreadDetail } from '@/core/wire/chat';
import { REACTIONS } from '@/core/wire/interest';
import type { UnreadEvent } from '@/core/wire/realtime';

import { fieldsOf, flag, integer, listOf, oneOf, optional, orNull, text } from '../../kit/fields';
import { listen } from '../../kit/listen';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { MINUTE, iso } from '../../kit/time';
import { memberNamed, signedIn } from '../members';
import { asked, mayWrite, repeated, type InThread } from './asked';
import {
  addMessage,
  conversationsOf,
  conversationsWith,
  isClosed,
  startConversation,
  unreadTotal,
  viewOf,
  type Conversation,
} from './conversations';
import { markSeen, setReaction } from './gestures';
import { detailOf, threadOf } from './views';
import { MAX_LENGTH, upsets } from './words';

const PAGE = 30;

interface Place {
  cursor?: string;
  around?: string;
  after?: string;
}

/** The stretch of a history that was asked for: [from, to) by position. */
function stretch({ messages }: Conversation, { cursor, around, after }: Place): [number, number] {
  const at = (id: string) => messages.findIndex((message) => message.id === id);
  if (cursor) return [Math.max(0, at(cursor) - PAGE), Math.max(0, at(cursor))];
  if (after) return [at(after) + 1, Math.min(messages.length, at(after) + 1 + PAGE)];
  if (around && at(around) >= 0) {
    const from = Math.max(0, at(around) - PAGE / 2);
    return [from, Math.min(messages.length, from + PAGE)];
  }
  return [Math.max(0, messages.length - PAGE), messages.length];
}

export const chat: Area = ({ api, control }, service) => {
  const tellBoth = ({ id, members }: Conversation) =>
    service.sockets.to(members).emit('thread', { threadId: id });

  api.get('/chat/unread', (request): UnreadEvent => ({ total: unreadTotal(service, signedIn(request)) }));

  api.get('/chat/threads', (request): Thread[] => {
    const me = signedIn(request);
    return conversationsWith(service, me).map((conversation) => threadOf(service, conversation, me));
  });

  api.get('/chat/threads/:id', (request: InThread): ThreadDetail => {
    const { me, conversation } = asked(service, request);
    return detailOf(service, conversation, me);
  });

  api.get<{ Params: { id: string }; Querystring: Place }>(
    '/chat/threads/:id/messages',
    (request): HistoryPage => {
      const { me, conversation } = asked(service, request);
      const { messages } = conversation;
      const [from, to] = stretch(conversation, request.query);
      const { around } = request.query;
      const items = messages.slice(from, to).map((message) => viewOf(service, conversation, message, me.id));
      return {
        items,
        nextCursor: from > 0 ? messages[from].id : null,
        ...(to < messages.length && !request.query.cursor && { newerCursor: messages[to - 1].id }),
        ...(items.some(({ id }) => id === around) && { anchorId: around }),
      };
    },
  );

  api.post('/chat/threads/:id/messages', (request: InThread): Message => {
    const { me, conversation } = asked(service, request);
    const { body, clientId, confirmTone } = fieldsOf(request, {
      body: text,
      clientId: text,
      confirmTone: optional(flag),
    });

    const stored = repeated(service, conversation, me, clientId);
    if (stored) return stored;

    mayWrite(conversation, me);
    if (!body.trim()) refuse(400, 'invalid_request', { field: 'body' });
    if (body.length > MAX_LENGTH) refuse(422, 'message_too_long', { field: 'body' });
    if (upsets(body) && !confirmTone) refuse(422, 'tone_check');
    return addMessage(service, conversation, me, { body, clientId }, request.sessionId);
  });

  api.post('/chat/threads/:id/read', (request: InThread, reply) => {
    const { me, conversation } = asked(service, request);
    const { readThroughMessageId } = fieldsOf(request, {
      readThroughMessageId: optional(orNull(text)),
    });
    markSeen(service, conversation, me, request.sessionId, readThroughMessageId);
    return reply.code(204).send();
  });

  api.post('/chat/threads/:id/end', (request: InThread, reply) => {
    const { me, conversation } = asked(service, request);
    conversation.endedBy ??= me.id;
    tellBoth(conversation);
    return reply.code(204).send();
  });

  const react = (request: InThread, reaction: string | null) => {
    const me = signedIn(request);
    const conversation = conversationsWith(service, me).find(({ messages }) =>
      messages.some(({ id }) => id === request.params.id),
    );
    const message = conversation?.messages.find(({ id }) => id === request.params.id);
    if (!conversation || !message) refuse(404, 'message_not_found');
    if (isClosed(conversation)) refuse(409, 'thread_ended');
    if (message.authorId === me.id) refuse(403, 'forbidden');
    setReaction(service, conversation, message, me, reaction);
  };
  api.post('/chat/messages/:id/reactions', (request: InThread, reply) => {
    react(request, fieldsOf(request, { reaction: oneOf(REACTIONS) }).reaction);
    return reply.code(204).send();
  });
  api.delete('/chat/messages/:id/reactions', (request: InThread, reply) => {
    react(request, null);
    return reply.code(204).send();
  });

  service.sockets.on('connection', (socket) => {
    const { memberId } = socket.data;
    if (!memberId) return;
    listen(socket, 'typing', { threadId: text }, ({ threadId }) => {
      const conversation = conversationsOf(service)[threadId];
      if (!conversation?.members.includes(memberId) || isClosed(conversation)) return;
      const peerId = conversation.members.filter((id) => id !== memberId);
      service.sockets.to(peerId).emit('typing', { threadId });
    });
  });

  /** `messages`: so many numbered ones, or these texts; the second member begins, and they take turns. */
  control.post('/threads', (request) => {
    const {
      members,
      messages = 0,
      minutesApart = 0,
    } = fieldsOf(request, {
      members: (value): value is [string, string] => listOf(text)(value) && value.length === 2,
      messages: optional((value) => integer(value) || listOf(text)(value)),
      minutesApart: optional(integer),
    });
    const [a, b] = members.map((id) => memberNamed(service, id));
    const bodies = Array.isArray(messages)
      ? messages
      : Array.from({ length: messages }, (_, n) => `Message ${n + 1}`);
    const conversation = startConversation(service, a, b);
    bodies.forEach((body, n) => {
      const sentAt = iso(service.now() - (bodies.length - 1 - n) * minutesApart * MINUTE);
      const author = n % 2 ? a : b;
      conversation.seen[author.id] = n;
      addMessage(service, conversation, author, { body, sentAt });
    });
    return { threadId: conversation.id };
  });

  control.patch<{ Params: { id: string } }>('/threads/:id', (request) => {
    const conversation = conversationsOf(service)[request.params.id] ?? refuse(404, 'thread_not_found');
    Object.assign(
      conversation,
      fieldsOf<Partial<Pick<Conversation, 'endedBy' | 'blockedBy'>>>(request, {
        endedBy: optional(orNull(text)),
        blockedBy: optional(orNull(text)),
      }),
    );
    tellBoth(conversation);
    return { threadId: conversation.id };
  });
};
