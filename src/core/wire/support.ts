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

export type SupportSource = 'help' | 'faq' | 'points' | 'error' | 'suspended' | 'safety';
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
