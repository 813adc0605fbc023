import type { FastifyRequest } from 'fastify';

import type { HistoryMessage } from '@/core/wire/chat';

import { refuse } from '../../kit/refusal';
import type { Service } from '../../kit/service';
import { signedIn, type Member } from '../members';
import { conversationsOf, peerIn, viewOf, type Conversation } from './conversations';

export type InThread = FastifyRequest<{ Params: { id: string } }>;

/** The conversation of the request's path; someone else's counts as none. */
export function asked(
  service: Service,
  request: InThread,
): { me: Member; conversation: Conversation; peer: Member } {
  const me = signedIn(request);
  const conversation = conversationsOf(service)[request.params.id];
  if (!conversation?.members.includes(me.id)) refuse(404, 'thread_not_found');
  const peer = peerIn(service, conversation, me.id);
  if (!peer) refuse(404, 'thread_not_found');
  return { me, conversation, peer };
}

export function refuseIfClosed({ blockedBy, endedBy }: Conversation): void {
  if (blockedBy) refuse(409, 'thread_blocked');
  if (endedBy) refuse(409, 'thread_ended');
}

export function mayWrite(conversation: Conversation, member: Member): void {
  refuseIfClosed(conversation);
  if (!member.verified) refuse(403, 'verification_required');
}

/** A phone that missed the answer sends the same message again. */
export function repeated(
  service: Service,
  conversation: Conversation,
  author: Member,
  clientId: string | undefined,
): HistoryMessage | undefined {
  if (!clientId) refuse(400, 'invalid_request', { field: 'clientId' });
  const stored = conversation.messages.findLast(
    (message) => message.authorId === author.id && message.clientId === clientId,
  );
  return stored && viewOf(service, conversation, stored, author.id);
}
