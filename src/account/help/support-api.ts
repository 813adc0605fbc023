import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serviceNow } from '@/core/service-clock';
import { upload } from '@/core/upload';
import type {
  Receipt,
  SupportThread,
  SupportTicket,
  TicketReceipt,
  TicketRequest,
  VisitorTicketRequest,
} from '@/core/wire/support';
import type { LocalFile } from '@/platform/storage/form-file';

/** What is sent again under the same key after a lost answer stands there once. */
const once = (key: string) => ({ headers: { 'Idempotency-Key': key } });

export const supportApi = {
  tickets: () => http.get<SupportTicket[]>('/support/tickets'),
  open: (ticket: TicketRequest, key: string) =>
    http.post<TicketReceipt>('/support/tickets', ticket, once(key)),
  /** Without the token, which a locked phone may still have. */
  openPublic: (ticket: VisitorTicketRequest, key: string) =>
    http.post<Receipt>('/support/public/tickets', ticket, { ...once(key), auth: false }),
  attach: (file: LocalFile) => upload<{ uploadId: string }>('/support/attachments', { file }),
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

/** The ticket that was opened since then and begins with this text. */
export async function findTicket(body: string, since: number): Promise<TicketReceipt | undefined> {
  const recent = newestFirst(await supportApi.tickets()).filter(
    ({ createdAt }) => Date.parse(createdAt) >= since,
  );
  for (const { id, ref } of recent) {
    const { messages, slaHours } = await supportApi.thread(id);
    if (messages.at(0)?.body === body) return { id, ref, slaHours };
  }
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

/** The same for a ticket that has just been opened. */
export function addTicket({ id, ref }: TicketReceipt, { topic, body }: TicketRequest): void {
  const now = new Date(serviceNow()).toISOString();
  const ticket: SupportTicket = {
    id,
    ref,
    topic,
    category: topic,
    subject: body.split('\n', 1)[0],
    state: 'open',
    answered: false,
    lastMessageAt: now,
    createdAt: now,
    updatedAt: now,
  };
  queryClient.setQueryData<SupportTicket[]>(
    keys.support.tickets,
    (tickets) => tickets && [...tickets.filter((each) => each.id !== id), ticket],
  );
  void refreshSupport();
}
