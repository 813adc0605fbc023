import type { ReportRequest } from '@/core/wire/safety';

import { offersAttach, type ReportFlow } from '../report-links';

export interface ReportForm {
  note: string;
  attach: boolean;
  alsoBlock: boolean;
}

/** A switch that wasn't offered says nothing. */
export const reportRequest = (flow: ReportFlow, { note, attach, alsoBlock }: ReportForm): ReportRequest => ({
  reason: flow.category ?? 'other',
  note: note.trim() || undefined,
  messageId: flow.messageId,
  priority: flow.priority || undefined,
  alsoBlock: flow.blocked ? undefined : alsoBlock,
  attachConversation: offersAttach(flow) && attach,
});
