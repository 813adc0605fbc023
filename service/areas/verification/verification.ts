import { REASONS, type Liveness, type VerificationStatus } from '@/core/wire/verification';

import { fieldsOf, oneOf, optional, text } from '../../kit/fields';
import { newId } from '../../kit/ids';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { iso } from '../../kit/time';
import { formOf, pictureType } from '../../kit/uploads';
import { memberNamed, membersOf, signedIn, type Member } from '../members';
import { stepOf } from '../registration-state';
import { acknowledge, approve, reject } from './decision';
import { checksOf, underReview, verificationOf } from './status';

const MAX_BYTES = 10 * 1024 * 1024;
const LIVENESS: Liveness[] = ['head_turn', 'blink', 'camera_photo'];

function requireTurn(member: Member): void {
  if (member.verified) refuse(409, 'already_verified');
  if (underReview(member)) refuse(409, 'verification_pending');
}

/** `approveAfterMs`: every selfie passes by itself after that time; without it /control decides. */
export const verification =
  (approveAfterMs?: number): Area =>
  ({ api, control }, service) => {
    function queueReview(member: Member): void {
      const { selfie } = checksOf(member);
      if (approveAfterMs === undefined || !selfie) return;
      service.later(approveAfterMs, () => {
        if (!selfie.decidedAt) approve(service, member, selfie);
      });
    }
    // What was waiting when the service last stopped.
    Object.values(membersOf(service)).filter(underReview).forEach(queueReview);

    api.get('/verification/status', (request): VerificationStatus => verificationOf(signedIn(request)));

    api.post('/verification/selfie', async (request): Promise<VerificationStatus> => {
      const member = signedIn(request);
      const { fields, bytes } = await formOf(request, MAX_BYTES, 'photo_too_large');
      if (['agreements', 'birth_date'].includes(stepOf(member))) refuse(403, 'consent_required');
      requireTurn(member);
      const { liveness } = fieldsOf({ body: fields }, { liveness: oneOf(LIVENESS) });
      pictureType(bytes);
      checksOf(member).selfie = {
        id: newId('v'),
        liveness,
        bytes: bytes.length,
        submittedAt: iso(service.now()),
        decidedAt: null,
        reasonCode: null,
        escalated: false,
      };
      acknowledge(service, member);
      queueReview(member);
      return verificationOf(member);
    });

    api.post('/verification/escalate', (request): VerificationStatus => {
      const member = signedIn(request);
      const { selfie } = checksOf(member);
      requireTurn(member);
      if (!selfie || !verificationOf(member).canEscalate) refuse(409, 'escalation_not_available');
      Object.assign(selfie, { escalated: true, decidedAt: null });
      queueReview(member);
      return verificationOf(member);
    });

    control.get<{ Params: { memberId: string } }>('/verification/:memberId', ({ params }) =>
      checksOf(memberNamed(service, params.memberId)),
    );

    control.post('/verification', (request): VerificationStatus => {
      const {
        memberId,
        decision,
        reasonCode = 'low_light',
      } = fieldsOf(request, {
        memberId: text,
        decision: oneOf(['approve', 'reject']),
        reasonCode: optional(oneOf(REASONS)),
      });
      const member = memberNamed(service, memberId);
      const { selfie } = checksOf(member);
      if (!selfie || !underReview(member)) refuse(409, 'nothing_to_review');
      if (decision === 'approve') approve(service, member, selfie);
      else reject(service, member, selfie, reasonCode);
      return verificationOf(member);
    });
  };
