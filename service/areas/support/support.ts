import {
  ERROR_REF,
  type SupportThread,
  type SupportTicket,
  type TicketReceipt,
  type TicketRequest,
} from '@/core/wire/support';

import { fieldsOf, flag, optional, orNull, text } from '../../kit/fields';
import { newId, sentAsOf } from '../../kit/ids';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { DAY } from '../../kit/time';
import { keepMedium, pictureType, uploadOf } from '../../kit/uploads';
import { perMember, signedIn, WHILE_SUSPENDED, type Member } from '../members';
import { isBody, matching, ownTicket, TICKET, type OfTicket } from './asked';
import { answerTicket, teamOf } from './team';
import { addMessage, findTicket, nextRef, rowOf, slaHours, threadOf, ticketsOf } from './tickets';

const MAX_PICTURE_BYTES = 10 * 1024 * 1024;
const MOST_A_DAY = { messages: 30, pictures: 10 };

interface Upload {
  id: string;
  path: string;
  at: number;
  /** It stands in a ticket. */
  used: boolean;
}

const uploadsOf = perMember<Upload[]>('ticketUploads', () => []);

/** The tickets of members. `answersAfterMs`: the team answers by itself after that time; without it /control does. */
export const support =
  (answersAfterMs?: number): Area =>
  ({ api, control }, service) => {
    const team = teamOf(service, answersAfterMs);
    const isRecent = (at: number) => at > service.now() - DAY;

    function refuseTooMany(me: Member): void {
      const today = ticketsOf(me)
        .flatMap(({ messages }) => messages)
        .filter(({ author, createdAt }) => author === 'user' && isRecent(Date.parse(createdAt)));
      if (today.length >= MOST_A_DAY.messages) refuse(429, 'support_limit');
    }

    function takePicture(me: Member, uploadId: string | undefined): string | undefined {
      if (uploadId === undefined) return undefined;
      const upload = uploadsOf(me).find(({ id, used }) => id === uploadId && !used);
      if (!upload) refuse(409, 'attachment_not_found');
      upload.used = true;
      return upload.path;
    }

    api.get('/support/tickets', WHILE_SUSPENDED, (request): SupportTicket[] =>
      ticketsOf(signedIn(request)).map(rowOf),
    );

    api.post('/support/tickets', WHILE_SUSPENDED, (request): TicketReceipt => {
      const me = signedIn(request);
      const { body, screenshotUploadId, ...about } = fieldsOf<TicketRequest>(request, {
        ...TICKET,
        errorRef: optional(matching(ERROR_REF)),
        screenshotUploadId: optional(text),
      });
      const sentAs = sentAsOf(request);
      let ticket = ticketsOf(me).find(({ messages }) => sentAs && messages[0].sentAs === sentAs);
      if (!ticket) {
        refuseTooMany(me);
        const picture = takePicture(me, screenshotUploadId);
        ticket = {
          ...about,
          id: newId('st'),
          ref: nextRef(service),
          state: 'open',
          resolution: null,
          messages: [],
          dataFile: null,
        };
        addMessage(service, ticket, { author: 'user', authorName: me.firstName, body, picture, sentAs });
        ticketsOf(me).push(ticket);
        team.take(me, ticket);
      }
      return { id: ticket.id, ref: ticket.ref, slaHours: slaHours(ticket) };
    });

    api.post('/support/attachments', WHILE_SUSPENDED, async (request): Promise<{ uploadId: string }> => {
      const me = signedIn(request);
      const bytes = await uploadOf(request, MAX_PICTURE_BYTES, 'photo_too_large');
      const type = pictureType(bytes);
      const mine = uploadsOf(me);
      if (mine.filter(({ at }) => isRecent(at)).length >= MOST_A_DAY.pictures)
        refuse(429, 'attachment_limit');
      const upload = {
        id: newId('su'),
        path: keepMedium(service, bytes, type),
        at: service.now(),
        used: false,
      };
      mine.push(upload);
      return { uploadId: upload.id };
    });

    api.get('/support/tickets/:id', WHILE_SUSPENDED, (request: OfTicket): SupportThread =>
      threadOf(service, ownTicket(request).ticket),
    );

    api.post('/support/tickets/:id/messages', WHILE_SUSPENDED, (request: OfTicket, reply) => {
      const { me, ticket } = ownTicket(request);
      const { body } = fieldsOf(request, { body: isBody });
      const sentAs = sentAsOf(request);
      if (!sentAs || !ticket.messages.some((message) => message.sentAs === sentAs)) {
        refuseTooMany(me);
        addMessage(service, ticket, { author: 'user', authorName: me.firstName, body, sentAs });
        team.take(me, ticket);
      }
      return reply.code(204).send();
    });

    api.post('/support/tickets/:id/resolve', WHILE_SUSPENDED, (request: OfTicket, reply) => {
      const { ticket } = ownTicket(request);
      const { solved } = fieldsOf(request, { solved: flag });
      ticket.resolution = solved ? 'solved' : 'unsolved';
      ticket.state = solved ? 'closed' : 'open';
      return reply.code(204).send();
    });

    const onDesk = ({ params }: OfTicket) =>
      findTicket(service, params.id) ?? refuse(404, 'ticket_not_found');

    control.post('/support/tickets/:id/answer', (request: OfTicket): SupportThread => {
      const { member, ticket } = onDesk(request);
      const answer = fieldsOf(request, {
        body: isBody,
        authorName: optional(orNull(text)),
        withData: optional(flag),
      });
      answerTicket(service, member, ticket, answer);
      return threadOf(service, ticket);
    });

    control.post('/support/tickets/:id/close', (request: OfTicket): SupportThread => {
      const { ticket } = onDesk(request);
      ticket.state = 'closed';
      return threadOf(service, ticket);
    });
  };
