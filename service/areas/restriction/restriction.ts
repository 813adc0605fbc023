import type { FastifyRequest } from 'fastify';

import {
  APPEAL_MAX,
  RESTRICTION_REASONS,
  type Restriction,
  type RestrictionReason,
  type RestrictionState,
} from '@/core/wire/restriction';

import { fieldsOf, oneOf, optional, text } from '../../kit/fields';
import { sentAsOf } from '../../kit/ids';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { DAY, HOUR, iso } from '../../kit/time';
import { formOf, keepMedium, pictureType } from '../../kit/uploads';
import { memberNamed, perMember, signedIn, WHILE_SUSPENDED, type Member } from '../members';
import { notify, type Words } from '../notices';
import { setSuspended } from './suspension';

const MAX_PICTURE_BYTES = 10 * 1024 * 1024;
const APPEAL_WITHIN = 14 * DAY;
const ANSWER_WITHIN = 72 * HOUR;

interface Appeal {
  /** The phone's mark: one that missed the answer sends the same appeal again. */
  sentAs?: string;
  message: string;
  /** The path of its screenshot. */
  picture?: string;
  at: number;
}

interface Case {
  reason?: RestrictionReason;
  since: number;
  appeal?: Appeal;
  outcome?: 'declined' | 'lifted';
  /** The member knows that it was lifted. */
  seen?: boolean;
}

/** Oldest first. */
const casesOf = perMember<Case[]>('restrictions', () => []);

/** What the member has written in their own defence. */
export const appealsOf = (member: Member) =>
  casesOf(member).flatMap(({ appeal }) =>
    appeal ? { sentAt: iso(appeal.at), message: appeal.message } : [],
  );

/** The latest; an account can be suspended from its first day. */
function caseOf(service: Service, member: Member): Case | undefined {
  const cases = casesOf(member);
  const latest = cases.at(-1);
  if (!member.suspended || (latest && latest.outcome !== 'lifted')) return latest;
  const opened = { since: service.now() };
  cases.push(opened);
  return opened;
}

function stateOf(member: Member, latest: Case | undefined): RestrictionState {
  if (!member.suspended) return latest && !latest.seen ? 'reinstated' : 'active';
  if (latest?.outcome === 'declined') return 'appeal_declined';
  return latest?.appeal ? 'appeal_sent' : 'suspended';
}

const inTime = (service: Service, { since }: Case) => service.now() - since < APPEAL_WITHIN;

function viewOf(service: Service, member: Member): Restriction {
  const latest = caseOf(service, member);
  const state = stateOf(member, latest);
  return {
    state,
    reasonCategory: latest?.reason,
    canAppeal: state === 'suspended' && latest !== undefined && inTime(service, latest),
    appeal:
      state === 'appeal_sent' && latest?.appeal
        ? { answerBy: iso(latest.appeal.at + ANSWER_WITHIN) }
        : undefined,
  };
}

const isMessage = (value: unknown): value is string =>
  text(value) && value.trim() !== '' && [...value.trim()].length <= APPEAL_MAX;

async function appealOf(request: FastifyRequest): Promise<{ message: string; picture?: Buffer }> {
  if (!request.isMultipart()) return fieldsOf(request, { message: isMessage });
  const { fields, bytes } = await formOf(request, MAX_PICTURE_BYTES, 'photo_too_large');
  return { ...fieldsOf({ body: fields }, { message: isMessage }), picture: bytes };
}

const DECISIONS = ['suspend', 'decline', 'reinstate'] as const;
type Decision = (typeof DECISIONS)[number];

const TOLD: Record<Decision, Words> = {
  suspend: { fa: 'حسابت محدود شده.', en: 'Your account is restricted.' },
  decline: { fa: 'جواب درخواست بررسیت اومد.', en: 'Your request was reviewed.' },
  reinstate: { fa: 'حسابت دوباره فعاله.', en: 'Your account is active again.' },
};

/** Members whom the safety team keeps out of the app, and their one request for a second look. */
export const restriction: Area = ({ api, control }, service) => {
  api.get('/account/restriction', WHILE_SUSPENDED, (request) => viewOf(service, signedIn(request)));

  api.post('/account/restriction/appeals', WHILE_SUSPENDED, async (request): Promise<Restriction> => {
    const me = signedIn(request);
    const { message, picture } = await appealOf(request);
    const sentAs = sentAsOf(request);
    const latest = caseOf(service, me);
    if (!sentAs || latest?.appeal?.sentAs !== sentAs) {
      if (!latest || latest.outcome) refuse(409, 'APPEAL_ALREADY_DECIDED');
      if (latest.appeal) refuse(409, 'APPEAL_ALREADY_OPEN');
      if (!inTime(service, latest)) refuse(409, 'APPEAL_WINDOW_CLOSED');
      latest.appeal = {
        sentAs,
        message: message.trim(),
        picture: picture && keepMedium(service, picture, pictureType(picture)),
        at: service.now(),
      };
    }
    return viewOf(service, me);
  });

  api.post('/account/restriction/seen', WHILE_SUSPENDED, (request): Restriction => {
    const me = signedIn(request);
    const latest = caseOf(service, me);
    if (latest?.outcome === 'lifted') latest.seen = true;
    return viewOf(service, me);
  });

  type OfMember = FastifyRequest<{ Params: { memberId: string } }>;
  const memberOf = ({ params }: OfMember) => memberNamed(service, params.memberId);

  control.get('/restrictions/:memberId', (request: OfMember) => casesOf(memberOf(request)));

  control.post('/restrictions/:memberId', (request: OfMember): Restriction => {
    const member = memberOf(request);
    const { decision, reason } = fieldsOf(request, {
      decision: oneOf(DECISIONS),
      reason: optional(oneOf(RESTRICTION_REASONS)),
    });
    const latest = caseOf(service, member);
    if (member.suspended === (decision === 'suspend')) refuse(409, 'already_decided');
    if (decision === 'suspend') casesOf(member).push({ reason, since: service.now() });
    else if (latest) latest.outcome = decision === 'decline' ? 'declined' : 'lifted';
    if (decision !== 'decline') setSuspended(service, member, decision === 'suspend');

    notify(service, member, {
      kind: 'safety_account_action',
      title: TOLD[decision],
      payload: {},
      destination: { screenId: 'APP-ACCOUNT-RESTRICTED', params: {} },
      // Without a dot: the restricted screen tells of it, and a reinstated member has nothing left to see there.
      dot: null,
      replaces: true,
    });
    return viewOf(service, member);
  });
};
