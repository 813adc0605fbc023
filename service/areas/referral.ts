import { randomInt } from 'node:crypto';
import type { FastifyRequest } from 'fastify';

import type {
  AppliedReferral,
  MyReferral,
  ReferralApplied,
  ReferralInvite,
  ReferralValidation,
} from '@/core/wire/registration';

import { fieldsOf, flag, text } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { DAY, iso } from '../kit/time';
import { accountOf } from './account';
import { membersOf, perMember, signedIn, type Member } from './members';
import { notify } from './notices';
import { booksOf, credit } from './points/books';

const REWARD = 10_000;
/** How long after signing up a code can still be added. */
const WINDOW = 14 * DAY;

const bookOf = perMember<{ code: string | null; applied: AppliedReferral | null; appliedAt: string | null }>(
  'referral',
  () => ({ code: null, applied: null, appliedAt: null }),
);

/** Referrals that have been paid, by the friend's number: it counts once, also with a new account. */
const paidIn = (service: Service) => service.table<ReferralInvite & { code: string }>('referrals');

const numberOf = ({ phone, id }: Member): string => phone ?? id;

export const appliedBy = (member: Member): AppliedReferral | null => bookOf(member).applied;

const ownerOf = (service: Service, code: string) =>
  Object.values(membersOf(service)).find((member) => codeOf(service, member) === code);

/** Three letters and three digits, without those that look alike. */
export function codeOf(service: Service, member: Member): string {
  const book = bookOf(member);
  if (book.code) return book.code;
  const draw = (count: number, from: string) =>
    Array.from({ length: count }, () => from[randomInt(from.length)]).join('');
  const taken = new Set(Object.values(membersOf(service)).map((other) => bookOf(other).code));
  let code: string;
  do code = draw(3, 'ABCDEFGHJKMNPQRSTUVWXYZ') + draw(3, '23456789');
  while (taken.has(code));
  return (book.code = code);
}

/** Why this code is no good for this member, or null. */
function faultOf(service: Service, code: string, member: Member | null): string | null {
  if (!/^[A-Z0-9]{5,7}$/.test(code)) return 'INVALID_CODE';
  const owner = ownerOf(service, code);
  if (!owner) return 'CODE_NOT_FOUND';
  if (!member) return null;
  if (owner.id === member.id) return 'SELF_REFERRAL';
  return bookOf(owner).applied?.code === codeOf(service, member) ? 'MUTUAL_REFERRAL' : null;
}

/** Both sides are paid once the invited one has finished signing up. */
export function rewardReferral(service: Service, member: Member): void {
  const { applied, appliedAt } = bookOf(member);
  const owner = applied && ownerOf(service, applied.code);
  if (!owner || !appliedAt || applied.state !== 'ATTRIBUTED') return;
  applied.state = 'REWARDED';
  credit(service, member, 'REFERRAL_REWARD', REWARD);

  const active = !owner.suspended && !accountOf(owner).deletionDueAt;
  const invite = { code: applied.code, at: appliedAt, completedAt: iso(service.now()) };
  paidIn(service)[numberOf(member)] = active
    ? { ...invite, state: 'credited', amount: REWARD }
    : { ...invite, state: 'not_counted' };
  if (!active) return;
  credit(service, owner, 'REFERRAL_REWARD', REWARD);
  notify(service, owner, {
    kind: 'referral_rewarded',
    title: { fa: 'دوستت ثبت‌نامش رو تموم کرد', en: 'Your friend finished signing up' },
    payload: { points: REWARD },
    destination: { screenId: 'APP-REWARDS-LIFETIME', params: {} },
    dot: { tab: 'profile', rowKey: 'points' },
  });
}

/** The latest first, and nothing that tells who they are. */
function invitesOf(service: Service, member: Member): ReferralInvite[] {
  const mine = codeOf(service, member);
  const open = Object.values(membersOf(service)).flatMap((friend): ReferralInvite[] => {
    const { applied, appliedAt: at } = bookOf(friend);
    if (applied?.code !== mine || !at) return [];
    if (applied.state === 'ATTRIBUTED') return [{ at, state: 'waiting' }];
    return applied.state === 'PENDING_VALIDATION' ? [{ at, state: 'pending_check' }] : [];
  });
  const paid = Object.values(paidIn(service)).flatMap(({ code, ...invite }) =>
    code === mine ? [invite] : [],
  );
  return [...open, ...paid].sort((a, b) => b.at.localeCompare(a.at));
}

const askedCode = (request: FastifyRequest) => fieldsOf(request, { code: text }).code;

export const referral: Area = ({ api, control }, service) => {
  /** What checks codes can be down; codes are then kept until it is back. */
  let checking = true;

  // Asked before signing in, too.
  api.post('/referrals/validate', (request): ReferralValidation => {
    const reason = checking ? faultOf(service, askedCode(request), request.member) : 'SERVICE_UNAVAILABLE';
    return { valid: !reason, reason };
  });

  api.post('/referrals/apply', (request): ReferralApplied => {
    const me = signedIn(request);
    const code = askedCode(request);
    const { applied } = bookOf(me);
    if (applied && applied.state !== 'REJECTED') refuse(409, 'ALREADY_APPLIED');
    if (paidIn(service)[numberOf(me)]) refuse(409, 'ALREADY_APPLIED');
    if (service.now() - Date.parse(me.joinedAt) > WINDOW) refuse(409, 'REFERRAL_WINDOW_CLOSED');
    const fault = checking && faultOf(service, code, me);
    if (fault) refuse(422, fault, { field: 'code' });
    const state = checking ? 'ATTRIBUTED' : 'PENDING_VALIDATION';
    const book = Object.assign(bookOf(me), { applied: { code, state }, appliedAt: iso(service.now()) });
    if (me.onboarded) rewardReferral(service, me);
    return { state: book.applied.state, registrationComplete: me.onboarded };
  });

  api.get('/me/referral', (request): MyReferral => {
    const me = signedIn(request);
    if (!booksOf(me).enabled) refuse(403, 'REFERRAL_UNAVAILABLE');
    return {
      code: codeOf(service, me),
      rewardEach: REWARD,
      applied: appliedBy(me),
      registrationComplete: me.onboarded,
      invites: invitesOf(service, me),
    };
  });

  control.post('/referrals', (request) => {
    ({ checking } = fieldsOf(request, { checking: flag }));
    for (const member of checking ? Object.values(membersOf(service)) : []) {
      const { applied } = bookOf(member);
      if (applied?.state !== 'PENDING_VALIDATION') continue;
      applied.state = faultOf(service, applied.code, member) ? 'REJECTED' : 'ATTRIBUTED';
      if (member.onboarded) rewardReferral(service, member);
    }
    return { checking };
  });
};
