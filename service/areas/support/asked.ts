import type { FastifyRequest } from 'fastify';

import { FAQ_KEY, SUPPORT_BODY_MAX, SUPPORT_MEMBER_TOPICS, SUPPORT_SOURCES } from '@/core/wire/support';

import { oneOf, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import { signedIn, type Member } from '../members';
import { ticketsOf, type Ticket } from './tickets';

export type OfTicket = FastifyRequest<{ Params: { id: string } }>;

export function ownTicket(request: OfTicket): { me: Member; ticket: Ticket } {
  const me = signedIn(request);
  const ticket = ticketsOf(me).find(({ id }) => id === request.params.id);
  return { me, ticket: ticket ?? refuse(404, 'ticket_not_found') };
}

export const matching =
  (pattern: RegExp) =>
  (value: unknown): value is string =>
    text(value) && pattern.test(value);

export const isBody = (value: unknown): value is string =>
  text(value) && value.trim() !== '' && [...value.trim()].length <= SUPPORT_BODY_MAX;

export const TICKET = {
  topic: oneOf(SUPPORT_MEMBER_TOPICS),
  body: isBody,
  source: optional(oneOf(SUPPORT_SOURCES)),
  faqKey: optional(matching(FAQ_KEY)),
};
