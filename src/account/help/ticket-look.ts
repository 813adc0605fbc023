export function ticketLook(ticket: { state: string; answered: boolean }): 'closed' | 'answered' | 'open' {
  if (ticket.state === 'closed') return 'closed';
  return ticket.answered ? 'answered' : 'open';
}
