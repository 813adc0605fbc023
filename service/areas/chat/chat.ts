import type { FastifyRequest } from 'fastify';

import type { HistoryPage, Message, Thread, ThreadDetail } from '@/core/wire/chat';
import type { UnreadEvent } from '@/core/wire/realtime';

import { fieldsOf, flag, integer, optional, orNull, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { membersOf, signedIn, type Member } from '../members';
import { resolveRow } from '../notices';
import {
  addMessage,
  conversationsOf,
  conversationsWith,
  detailOf,
  peerIn,
  startConversation,
  threadOf,
  unreadTotal,
  upsets,
  viewOf,
  type Conversation,
} from './conversations';

const PAGE = 30;
const MAX_LENGTH = 4_000;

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
  type InThread = FastifyRequest<{ Params: { id: string } }>;

  /** The conversation of the request's path; someone else's counts as none. */
  function asked(request: InThread): { me: Member; conversation: Conversation; peer: Member } {
    const me = signedIn(request);
    const conversation = conversationsOf(service)[request.params.id];
    if (!conversation?.members.includes(me.id)) refuse(404, 'thread_not_found');
    const peer = peerIn(service, conversation, me.id);
    if (!peer) refuse(404, 'thread_not_found');
    return { me, conversation, peer };
  }

  const tellBoth = ({ id, members }: Conversation) =>
    service.sockets.to(members).emit('thread', { threadId: id });

  api.get('/chat/unread', (request): UnreadEvent => ({ total: unreadTotal(service, signedIn(request)) }));

  api.get('/chat/threads', (request): Thread[] => {
    const me = signedIn(request);
    return conversationsWith(service, me).map((conversation) => threadOf(service, conversation, me));
  });

  api.get('/chat/threads/:id', (request: InThread): ThreadDetail => {
    const { me, conversation } = asked(request);
    return detailOf(service, conversation, me);
  });

  api.get<{ Params: { id: string }; Querystring: Place }>(
    '/chat/threads/:id/messages',
    (request): HistoryPage => {
      const { me, conversation } = asked(request);
      const { messages } = conversation;
      const [from, to] = stretch(conversation, request.query);
      const { around } = request.query;
      return {
        items: messages.slice(from, to).map((message) => viewOf(service, conversation, message, me.id)),
        nextCursor: from > 0 ? messages[from].id : null,
        ...(to < messages.length && !request.query.cursor && { newerCursor: messages[to - 1].id }),
        ...(around && { anchorId: around }),
      };
    },
  );

  api.post('/chat/threads/:id/messages', (request: InThread): Message => {
    const { me, conversation } = asked(request);
    const { body, clientId, confirmTone } = fieldsOf<{
      body: string;
      clientId: string;
      confirmTone?: boolean;
    }>(request, { body: text, clientId: text, confirmTone: optional(flag) });

    // A phone that missed the answer sends the same message again.
    const stored = conversation.messages.find(
      (message) => message.authorId === me.id && message.clientId === clientId,
    );
    if (stored) return viewOf(service, conversation, stored, me.id);

    if (conversation.blockedBy) refuse(409, 'thread_blocked');
    if (conversation.endedBy) refuse(409, 'thread_ended');
    if (!body.trim() || !clientId) refuse(400, 'invalid_request', { field: 'body' });
    if (body.length > MAX_LENGTH) refuse(422, 'message_too_long', { field: 'body' });
    if (upsets(body) && !confirmTone) refuse(422, 'tone_check');
    return addMessage(service, conversation, me, { body, clientId }, request.sessionId);
  });

  api.post('/chat/threads/:id/read', (request: InThread, reply) => {
    const { me, conversation, peer } = asked(request);
    const { messages, seen } = conversation;
    const news = (seen[me.id] ?? 0) < messages.length;
    seen[me.id] = messages.length;
    resolveRow(service, me, `thread:${conversation.id}`);
    if (news) {
      const { readThroughMessageId } = detailOf(service, conversation, peer).readReceipts;
      if (readThroughMessageId) {
        service.sockets.to(peer.id).emit('read', { threadId: conversation.id, readThroughMessageId });
      }
      service.sockets.to(me.id).emit('unread', { total: unreadTotal(service, me) });
    }
    return reply.code(204).send();
  });

  api.post('/chat/threads/:id/end', (request: InThread, reply) => {
    const { me, conversation } = asked(request);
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
    if (conversation.endedBy) refuse(409, 'thread_ended');
    message.reactions = message.reactions.filter(({ userId }) => userId !== me.id);
    if (reaction) message.reactions.push({ userId: me.id, reaction });
    service.sockets
      .to(conversation.members)
      .emit('reaction', { threadId: conversation.id, messageId: message.id, userId: me.id, reaction });
  };
  api.post('/chat/messages/:id/reactions', (request: InThread, reply) => {
    react(request, fieldsOf<{ reaction: string }>(request, { reaction: text }).reaction);
    return reply.code(204).send();
  });
  api.delete('/chat/messages/:id/reactions', (request: InThread, reply) => {
    react(request, null);
    return reply.code(204).send();
  });

  service.sockets.on('connection', (socket) => {
    const { memberId } = socket.data;
    if (!memberId) return;
    socket.on('typing', ({ threadId }) => {
      const conversation = conversationsOf(service)[threadId];
      if (!conversation?.members.includes(memberId) || conversation.endedBy) return;
      const peerId = conversation.members.filter((id) => id !== memberId);
      service.sockets.to(peerId).emit('typing', { threadId });
    });
  });

  control.post('/threads', (request) => {
    const { members, messages = 0 } = fieldsOf<{ members: [string, string]; messages?: number }>(request, {
      members: (value): value is [string, string] => Array.isArray(value) && value.length === 2,
      messages: optional(integer),
    });
    const [a, b] = members.map((id) => membersOf(service)[id] ?? refuse(404, 'member_not_found'));
    const conversation = startConversation(service, a, b);
    for (let n = 0; n < messages; n++) {
      addMessage(service, conversation, n % 2 ? a : b, { body: `Message ${n + 1}` });
    }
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
