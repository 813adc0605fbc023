import { CONTACT, type Receipt, type VisitorTicketRequest } from '@/core/wire/support';

import { fieldsOf, text } from '../../kit/fields';
import { sentAsOf } from '../../kit/ids';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { DAY } from '../../kit/time';
import { TICKET } from './asked';
import { nextRef, slaHours } from './tickets';

const MOST_A_DAY = 5;

interface VisitorTicket extends VisitorTicketRequest {
  ref: number;
  at: number;
  sentAs?: string;
}

/** Tickets of people who aren't signed in. */
export const visitors: Area = ({ api, control }, service) => {
  const table = service.table<VisitorTicket>('visitorTickets');

  api.post('/support/public/tickets', (request): Receipt => {
    const asked = fieldsOf<VisitorTicketRequest>(request, { ...TICKET, contact: text });
    const contact = asked.contact.trim();
    if (!CONTACT.test(contact)) refuse(422, 'invalid_contact', { field: 'contact' });

    const sentAs = sentAsOf(request);
    const theirs = Object.values(table).filter((ticket) => ticket.contact === contact);
    let ticket = theirs.find((each) => sentAs && each.sentAs === sentAs);
    if (!ticket) {
      const today = theirs.filter(({ at }) => at > service.now() - DAY);
      if (today.length >= MOST_A_DAY) refuse(429, 'support_limit');
      ticket = { ...asked, contact, ref: nextRef(service), at: service.now(), sentAs };
      table[ticket.ref] = ticket;
      service.print(`Ticket ${ticket.ref} of a visitor: the answer would go to ${contact}`);
    }
    return { ref: ticket.ref, slaHours: slaHours(ticket) };
  });

  control.get('/support/visitors', () => Object.values(table));
};
