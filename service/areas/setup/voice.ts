import type { MyProfile, MyVoiceIntro } from '@/core/wire/profile';
import { VOICE_INTRO_SECONDS } from '@/core/wire/profile-options';

import { refuse } from '../../kit/refusal';
import { decide, forReview, reviewOf, type Reviewed } from '../../kit/review';
import type { Area, Service } from '../../kit/service';
import { dropMedium, formOf, keepMedium, soundType } from '../../kit/uploads';
import { memberNamed, perMember, signedIn, type Member } from '../members';
import { tellOfReview } from '../review-notice';

const MAX_BYTES = 2 * 1024 * 1024;

export const voiceOf = perMember<{ intro: (Reviewed & { seconds: number }) | null }>('voice', () => ({
  intro: null,
}));

export function ownVoice(service: Service, member: Member): MyProfile['voice_intro'] {
  const { intro } = voiceOf(member);
  return intro && { ...reviewOf(service, intro), duration_sec: intro.seconds };
}

export const voice: Area = ({ api, control }, service) => {
  api.post('/profile/voice', async (request): Promise<MyVoiceIntro> => {
    const mine = voiceOf(signedIn(request));
    const { fields, bytes } = await formOf(request, MAX_BYTES, 'voice_too_large');
    const seconds = Number(fields.durationSec);
    if (
      !Number.isInteger(seconds) ||
      seconds < VOICE_INTRO_SECONDS.min ||
      seconds > VOICE_INTRO_SECONDS.max
    ) {
      refuse(422, 'voice_intro_duration', { field: 'durationSec' });
    }
    const path = keepMedium(service, bytes, soundType(bytes));
    if (mine.intro) dropMedium(service, mine.intro.path);
    mine.intro = { ...forReview(service, path), seconds };
    return { url: service.origin + path, durationSec: seconds, status: 'pending', rejectionReason: null };
  });

  control.post<{ Params: { memberId: string } }>('/voices/:memberId', (request) => {
    const member = memberNamed(service, request.params.memberId);
    const intro = voiceOf(member).intro ?? refuse(404, 'voice_not_found');
    return tellOfReview(service, member, 'voice_intro', decide(intro, request));
  });
};
