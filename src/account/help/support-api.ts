import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { upload } from '@/core/upload';
import type {
  Receipt,
  SupportThread,
  SupportTicket,
  TicketReceipt,
  TicketRequest,
  VisitorTicketRequest,
} from '@/core/wire/support';

import type { PickedScreenshot } from './pick-screenshot';

/** What is sent again under the same key after a lost answer stands there once. */
const once = (key: string) => ({ headers: { 'Idempotency-Key': key } });

export const supportApi = {
  tickets: () => http.get<SupportTicket[]>('/support/tickets'),
  open: (ticket: TicketRequest, key: string) =>
    http.post<TicketReceipt>('/support/tickets', ticket, once(key)),
  /** Without the token, which a locked phone may still have. */
  openPublic: (ticket: VisitorTicketRequest, key: string) =>
    http.post<Receipt>('/support/public/tickets', ticket, { ...once(key), auth: false }),
  attach: (file: PickedScreenshot) => upload<{ uploadId: string }>('/support/attachments', { file }),
  thread: (id: string) => http.get<SupportThread>(path`/support/tickets/${id}`),
  reply: (id: string, body: string, key: string) =>
    http.tell('POST', path`/support/tickets/${id}/messages`, { body }, once(key)),
  resolve: (id: string, solved: boolean) =>
    http.tell('POST', path`/support/tickets/${id}/resolve`, { solved }),
  openExport: (id: string) => http.post<{ url: string }>(path`/support/tickets/${id}/export`, {}),
};

export const newestFirst = (tickets: readonly SupportTicket[]): SupportTicket[] =>
  [...tickets].sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt));

const ticketsQuery = queryOptions({ queryKey: keys.support.tickets, queryFn: supportApi.tickets });

const threadQuery = (id: string) =>
  queryOptions({
    queryKey: keys.support.thread(id),
    queryFn: () => supportApi.thread(id),
    enabled: id !== '',
  });

export const useTickets = () => useMemberQuery(ticketsQuery);

export const useTicketThread = (id: string) => useMemberQuery(threadQuery(id));

/** The newest ticket, if it is open and begins with this text. */
export async function findTicket(body: string): Promise<TicketReceipt | undefined> {
  const [newest] = newestFirst(await supportApi.tickets());
  if (!newest || newest.state === 'closed') return undefined;
  const { messages, slaHours } = await supportApi.thread(newest.id);
  return messages.at(0)?.body === body ? { id: newest.id, ref: newest.ref, slaHours } : undefined;
}

/** After a write: the list, and the ticket where it concerns one. */
export async function refreshSupport(id?: string): Promise<void> {
  const changed = [keys.support.tickets, ...(id ? [keys.support.thread(id)] : [])];
  await Promise.all(changed.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}

/** Shows at once what a write has changed in a ticket; the refresh brings the service's own word for it. */
export function editThread(id: string, edit: (thread: SupportThread) => Partial<SupportThread>): void {
  queryClient.setQueryData<SupportThread>(
    keys.support.thread(id),
    (thread) => thread && { ...thread, ...edit(thread) },
  );
  void refreshSupport(id);
}
