import type { VerificationReason } from '@/core/wire/verification';

import type { Service } from '../../kit/service';
import { iso } from '../../kit/time';
import { likes, responsesOf } from '../discover/responses';
import { canSee } from '../discover/visibility';
import { membersOf, type Member } from '../members';
import { forgetKind, notify, resolveRow } from '../notices';
import { portraitOf } from '../photos';
import { checksOf, DOT, verificationOf, type Selfie } from './status';

/** The member has just sent it, and needs no banner. What asked for a new selfie is answered by it. */
export function acknowledge(service: Service, member: Member): void {
  resolveRow(service, member, DOT.rowKey);
  forgetKind(member, 'verification_reminder');
  notify(service, member, {
    kind: 'verification_submitted',
    title: { fa: 'سلفیت رسید؛ داریم بررسیش می‌کنیم.', en: 'We have your selfie and are checking it.' },
    payload: {},
    destination: { screenId: 'APP-VERIFY-PENDING', params: {} },
    dot: null,
    replaces: true,
    quiet: true,
  });
}

export function approve(service: Service, member: Member, selfie: Selfie): void {
  member.verified = true;
  close(service, member, selfie, null);
  notify(service, member, {
    kind: 'verification_approved',
    title: { fa: 'هویتت تأیید شد.', en: 'Your verification was approved.' },
    payload: {},
    destination: { screenId: 'APP-VERIFY-VERIFIED', params: {} },
    dot: DOT,
  });
  tellTheLiked(service, member);
}

/** Those who haven't answered the member's interest yet hear that its label is gone. */
function tellTheLiked(service: Service, member: Member): void {
  const name = member.firstName;
  for (const person of Object.values(membersOf(service))) {
    if (!likes(member, person) || responsesOf(person)[member.id] || !canSee(service, person, member))
      continue;
    notify(service, person, {
      kind: 'verified_interest',
      title: {
        fa: `${name} تأیید شد و بهت علاقه داره.`,
        en: `${name} is verified now, and interested in you.`,
      },
      payload: { name, userId: member.id },
      destination: { screenId: 'APP-DISCOVERY-PROFILE-DETAILS', params: { memberId: member.id } },
      photo: portraitOf(service, member),
      dot: { tab: 'discover', rowKey: `interest:${member.id}` },
    });
  }
}

export function reject(
  service: Service,
  member: Member,
  selfie: Selfie,
  reasonCode: VerificationReason,
): void {
  checksOf(member).rejections += 1;
  close(service, member, selfie, reasonCode);
  notify(service, member, {
    kind: 'verification_rejected',
    title: { fa: 'سلفیت تأیید نشد — یکی دیگه بگیر.', en: 'Your selfie wasn’t verified — take another.' },
    payload: { reasonCode },
    destination: { screenId: 'APP-VERIFY-REJECTED', params: {} },
    dot: DOT,
  });
}

function close(
  service: Service,
  member: Member,
  selfie: Selfie,
  reasonCode: VerificationReason | null,
): void {
  selfie.decidedAt = iso(service.now());
  selfie.reasonCode = reasonCode;
  resolveRow(service, member, DOT.rowKey);
  forgetKind(member, 'verification_submitted');
  service.sockets.to(member.id).emit('verification', verificationOf(member));
}
