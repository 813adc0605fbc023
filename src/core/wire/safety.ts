import type { IsoTime } from './common';

/** How the member stands to another person. */
export interface Relation {
  /** The member has blocked them; the other way round is never told. */
  blocked: boolean;
  firstName?: string | null;
}

export const REPORT_CATEGORIES = ['unsafe', 'inappropriate', 'fake', 'money', 'under_18', 'other'] as const;
export type ReportCategory = (typeof REPORT_CATEGORIES)[number];

export const REPORT_NOTE_MAX = 1_000;

export interface ReportRequest {
  reason: ReportCategory;
  note?: string;
  messageId?: string;
  priority?: boolean;
  alsoBlock?: boolean;
  /** The review team may read the conversation. */
  attachConversation: boolean;
}

export interface ReportResult {
  /** By this report or before. */
  blocked: boolean;
  /** Hours within which it is reviewed. */
  slaHours: number;
}

export interface BlockedPerson {
  /** What unblocking takes; for a person, their id. */
  id: string;
  firstName: string | null;
  byNumber: boolean;
  blockedAt: IsoTime;
}

export interface EmergencyNumber {
  key: string;
  number: string;
}

export interface EmergencyNumbers {
  country: string;
  numbers: EmergencyNumber[];
}
