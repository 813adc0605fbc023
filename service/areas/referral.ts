import { randomInt } from 'node:crypto';
import type { FastifyRequest } from 'fastify';

import type {
  AppliedReferral,
  MyReferral,
  ReferralApplied,
  ReferralInvite,
  ReferralValidation,
} from '@/core/wire/registration';

import { fieldsOf, text } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { iso } from '../kit/time';
import { membersOf, perMember, signedIn, type Member } from './members';
import { notify } from './notices';
import { credit } from './points/books';

const REWARD = 10_000;

const bookOf = perMember<{ code: string | null; applied: AppliedReferral | null; appliedAt: string | null }>(
  'referral',
  () => ({ code: null, applied: null, appliedAt: null }),
);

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
  const { applied } = bookOf(member);
  const owner = applied && ownerOf(service, applied.code);
  if (!owner || applied.state !== 'ATTRIBUTED') return;
  applied.state = 'REWARDED';
  for (const each of [member, owner]) credit(service, each, 'REFERRAL_REWARD', REWARD);
  notify(service, owner, {
    kind: 'referral_rewarded',
    title: { fa: 'دوستت ثبت‌نامش رو تموم کرد', en: 'Your friend finished signing up' },
    payload: { points: REWARD },
    destination: { screenId: 'APP-REWARDS-LIFETIME', params: {} },
    dot: { tab: 'profile', rowKey: 'referral' },
  });
}

function invitesOf(service: Service, member: Member): ReferralInvite[] {
  const code = codeOf(service, member);
  return Object.values(membersOf(service)).flatMap((friend): ReferralInvite[] => {
    const { applied, appliedAt } = bookOf(friend);
    if (applied?.code !== code || !appliedAt) return [];
    return applied.state === 'REWARDED'
      ? [{ at: appliedAt, state: 'credited', completedAt: appliedAt, amount: REWARD }]
      : [{ at: appliedAt, state: 'waiting' }];
  });
}

const askedCode = (request: FastifyRequest) => fieldsOf<{ code: string }>(request, { code: text }).code;

export const referral: Area = ({ api }, service) => {
  // Asked before signing in, too.
  api.post('/referrals/validate', (request): ReferralValidation => {
    const reason = faultOf(service, askedCode(request), request.member);
    return { valid: !reason, reason };
  });

  api.post('/referrals/apply', (request): ReferralApplied => {
    const me = signedIn(request);
    const code = askedCode(request);
    const book = bookOf(me);
    if (book.applied && book.applied.state !== 'REJECTED') refuse(409, 'ALREADY_APPLIED');
    const fault = faultOf(service, code, me);
    if (fault) refuse(422, fault, { field: 'code' });
    book.applied = { code, state: 'ATTRIBUTED' };
    book.appliedAt = iso(service.now());
    if (me.onboarded) rewardReferral(service, me);
    return { state: book.applied.state, registrationComplete: me.onboarded };
  });

  api.get('/me/referral', (request): MyReferral => {
    const me = signedIn(request);
    return {
      code: codeOf(service, me),
      rewardEach: REWARD,
      applied: appliedBy(me),
      registrationComplete: me.onboarded,
      invites: invitesOf(service, me),
    };
  });
};
