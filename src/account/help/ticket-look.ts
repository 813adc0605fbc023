export type TicketLook = 'closed' | 'answered' | 'open';

export function ticketLook(ticket: { state: string; answered: boolean }): TicketLook {
  if (ticket.state === 'closed') return 'closed';
  return ticket.answered ? 'answered' : 'open';
}
