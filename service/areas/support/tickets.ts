import type {
  SupportMessage,
  SupportThread,
  SupportTicket,
  SupportTicketState,
  TicketRequest,
} from '@/core/wire/support';

import { newId } from '../../kit/ids';
import type { Service } from '../../kit/service';
import { iso } from '../../kit/time';
import { membersOf, perMember, type Member } from '../members';

interface StoredMessage extends Omit<SupportMessage, 'attachment'> {
  /** The path of its screenshot. */
  picture?: string;
  /** The sender's own mark: a phone that missed the answer sends the same message again. */
  sentAs?: string;
}

/** A copy of the member's data, which can be opened once. */
export interface DataFile {
  expiresAt: number;
  opened: boolean;
  /** Part of its address. A new one is given until the file has been opened: an answer may be lost. */
  secret?: string;
}

export interface Ticket extends Omit<TicketRequest, 'screenshotUploadId' | 'body'> {
  id: string;
  ref: number;
  state: SupportTicketState;
  resolution: SupportThread['resolution'];
  messages: StoredMessage[];
  dataFile: DataFile | null;
}

const FIRST_REF = 1_041;
const SUBJECT_LENGTH = 60;
const HOURS = { data_request: 72, other: 24 };

export const ticketsOf = perMember<Ticket[]>('tickets', () => []);

/** Members and visitors are counted together. */
export function nextRef(service: Service): number {
  const counters = service.table<number>('counters');
  return (counters.ticket = (counters.ticket ?? FIRST_REF) + 1);
}

export const slaHours = ({ topic }: Pick<Ticket, 'topic'>): number =>
  topic === 'data_request' ? HOURS.data_request : HOURS.other;

export const isAnswered = ({ messages }: Ticket): boolean => messages.at(-1)?.author === 'team';

function subjectOf({ messages }: Ticket): string {
  const [line] = messages[0].body.split('\n', 1);
  const letters = [...line];
  return letters.length > SUBJECT_LENGTH ? `${letters.slice(0, SUBJECT_LENGTH).join('').trimEnd()}…` : line;
}

export function rowOf(ticket: Ticket): SupportTicket {
  const { id, ref, topic, state, messages } = ticket;
  const last = messages[messages.length - 1].createdAt;
  return {
    id,
    ref,
    subject: subjectOf(ticket),
    topic,
    category: topic,
    state,
    lastMessageAt: last,
    answered: isAnswered(ticket),
    createdAt: messages[0].createdAt,
    updatedAt: last,
  };
}

export function fileState(service: Service, { opened, expiresAt }: DataFile) {
  if (opened) return 'used';
  return expiresAt > service.now() ? 'ready' : 'expired';
}

export function threadOf(service: Service, ticket: Ticket): SupportThread {
  const { id, ref, topic, state, resolution, errorRef = null, messages, dataFile } = ticket;
  const ready = dataFile && fileState(service, dataFile) === 'ready';
  return {
    id,
    ref,
    subject: subjectOf(ticket),
    topic,
    category: topic,
    state,
    resolution,
    slaHours: slaHours(ticket),
    errorRef,
    messages: messages.map(({ picture, sentAs: _sentAs, ...message }) => ({
      ...message,
      attachment: picture ? { url: service.origin + picture } : null,
    })),
    exportLink: ready ? { expiresAt: iso(dataFile.expiresAt) } : null,
    exportGone: Boolean(dataFile && !ready),
  };
}

export function addMessage(
  service: Service,
  ticket: Ticket,
  message: Omit<StoredMessage, 'id' | 'createdAt'>,
): void {
  ticket.messages.push({ ...message, id: newId('sm'), createdAt: iso(service.now()) });
  // A new answer is a new question whether it helped.
  ticket.resolution = null;
  ticket.state = message.author === 'team' ? 'pending_user' : 'open';
}

/** Whose it is, for those who work on it. */
export function findTicket(service: Service, id: string): { member: Member; ticket: Ticket } | null {
  for (const member of Object.values(membersOf(service))) {
    const ticket = ticketsOf(member).find((each) => each.id === id);
    if (ticket) return { member, ticket };
  }
  return null;
}
