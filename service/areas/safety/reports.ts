import type { IsoTime } from '@/core/wire/common';
import {
  REPORT_CATEGORIES,
  REPORT_NOTE_MAX,
  type ReportRequest,
  type ReportResult,
} from '@/core/wire/safety';

import { fieldsOf, flag, oneOf, optional, text } from '../../kit/fields';
import { newId } from '../../kit/ids';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { iso } from '../../kit/time';
import { conversationBetween } from '../chat/conversations';
import { memberNamed, membersOf, signedIn } from '../members';
import { IN_THE_CENTRE, notify } from '../notices';
import { blockedInPerson } from './blocks';
import { blockPerson } from './parting';

interface Report extends Omit<ReportRequest, 'alsoBlock' | 'attachConversation'> {
  id: string;
  by: string;
  about: string;
  at: IsoTime;
  /** The conversation that the review team may read. */
  threadId: string | null;
  reviewed: boolean;
}

const HOURS = { urgent: 24, other: 72 };

const sameCase = (a: Report, b: Report) =>
  (['by', 'about', 'reason', 'note', 'messageId', 'priority', 'threadId', 'reviewed'] as const).every(
    (key) => a[key] === b[key],
  );

export const reports: Area = ({ api, control }, service) => {
  const all = () => Object.values(service.table<Report>('reports'));

  api.post<{ Params: { id: string } }>('/users/:id/report', (request): ReportResult => {
    const me = signedIn(request);
    const { alsoBlock, attachConversation, ...told } = fieldsOf<ReportRequest>(request, {
      reason: oneOf(REPORT_CATEGORIES),
      note: optional(text),
      messageId: optional(text),
      priority: optional(flag),
      alsoBlock: optional(flag),
      attachConversation: flag,
    });
    const about = request.params.id;
    const person = membersOf(service)[about];
    const conversation = conversationBetween(service, me.id, about);
    // Deleting the account is no way out of a report by someone one has written to.
    if (person === me || (!person && !conversation)) refuse(404, 'profile_not_found');
    if ((told.note?.length ?? 0) > REPORT_NOTE_MAX) refuse(400, 'invalid_request', { field: 'note' });

    const report: Report = {
      ...told,
      id: newId('r'),
      by: me.id,
      about,
      at: iso(service.now()),
      threadId: (attachConversation && conversation?.id) || null,
      reviewed: false,
    };
    // A phone that missed the answer sends the same report again.
    if (!all().some((other) => sameCase(other, report))) service.table<Report>('reports')[report.id] = report;
    if (person && alsoBlock) blockPerson(service, me, person);

    const urgent = told.priority || told.reason === 'unsafe' || told.reason === 'under_18';
    return {
      blocked: !!person && blockedInPerson(me, person),
      slaHours: urgent ? HOURS.urgent : HOURS.other,
    };
  });

  control.get<{ Querystring: { by?: string } }>('/reports', ({ query }) =>
    all().filter(({ by }) => !query.by || by === query.by),
  );

  /** The team has looked at a report. */
  control.post<{ Params: { id: string } }>('/reports/:id/review', (request) => {
    const report = service.table<Report>('reports')[request.params.id] ?? refuse(404, 'report_not_found');
    report.reviewed = true;
    notify(service, memberNamed(service, report.by), {
      kind: 'safety_report_reviewed',
      title: { fa: 'بررسی گزارشت تموم شد.', en: 'The review of your safety report is complete.' },
      body: {
        fa: 'گزارشت رو بررسی کردیم و کار لازم رو انجام دادیم. ممنون که خبر دادی.',
        en: 'We looked into your report and did what was needed. Thank you for telling us.',
      },
      payload: {},
      ...IN_THE_CENTRE,
    });
    return report;
  });
};
