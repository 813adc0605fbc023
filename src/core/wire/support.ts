import type { IsoTime } from './common';

export type SupportCategory =
  | 'account'
  | 'correction'
  | 'moderation'
  | 'bug'
  | 'other'
  | 'privacy'
  | 'appeal'
  | 'feedback'
  | 'verification'
  | 'points'
  | 'data_request';

export const SUPPORT_MEMBER_TOPICS = ['points', 'account', 'data_request', 'other'] as const;
export type SupportMemberTopic = (typeof SUPPORT_MEMBER_TOPICS)[number];

/** Where a ticket was started. */
export const SUPPORT_SOURCES = ['help', 'faq', 'points', 'error', 'suspended', 'safety'] as const;
export type SupportSource = (typeof SUPPORT_SOURCES)[number];

export const SUPPORT_BODY_MAX = 500;
export const FAQ_KEY = /^[a-z0-9]+(?:[._-][a-z0-9]+)*$/;
export const ERROR_REF = /^QRL-[0-9A-HJKMNP-TV-Z]{4}$/;
/** A phone number or an e-mail address. */
export const CONTACT = /^(?:[+0-9۰-۹٠-٩\s()-]{7,20}|[^\s@]+@[^\s@]+\.[^\s@]{2,})$/;

export type SupportTicketState = 'open' | 'pending_user' | 'closed';

export interface SupportTicket {
  id: string;
  ref: number;
  subject: string;
  topic: SupportCategory;
  category: SupportCategory;
  state: SupportTicketState;
  lastMessageAt: IsoTime;
  answered: boolean;
  createdAt: IsoTime;
  updatedAt: IsoTime;
}

export interface SupportMessage {
  id: string;
  author: 'user' | 'team';
  authorName: string | null;
  body: string;
  createdAt: IsoTime;
  attachment?: { url: string } | null;
}

export interface SupportThread {
  id: string;
  ref: number;
  subject: string;
  topic: SupportCategory;
  category: SupportCategory;
  state: SupportTicketState;
  resolution: 'solved' | 'unsolved' | null;
  slaHours: number;
  errorRef: string | null;
  messages: SupportMessage[];
  exportLink?: { expiresAt: IsoTime } | null;
  exportGone?: boolean;
}

interface NewTicket {
  topic: SupportMemberTopic;
  body: string;
  source?: SupportSource;
  faqKey?: string;
}

export interface TicketRequest extends NewTicket {
  errorRef?: string;
  screenshotUploadId?: string;
}

/** Of somebody who isn't signed in. */
export interface VisitorTicketRequest extends NewTicket {
  /** Where the answer goes. */
  contact: string;
}

export interface Receipt {
  ref: number;
  slaHours: number;
}

export interface TicketReceipt extends Receipt {
  id: string;
}
