import type { Decision } from '../kit/review';
import type { Service } from '../kit/service';
import type { Member } from './members';
import { notify } from './notices';

const UPLOADS = {
  photo: {
    screenId: 'APP-PROFILE-PHOTOS',
    approved: { fa: 'عکست تأیید شد.', en: 'Your photo was approved.' },
    rejected: { fa: 'یکی از عکس‌هات تأیید نشد.', en: 'One of your photos wasn’t approved.' },
  },
  voice_intro: {
    screenId: 'APP-PROFILE-VOICE-PROMPT',
    approved: { fa: 'معرفی صوتیت تأیید شد.', en: 'Your voice intro was approved.' },
    rejected: { fa: 'معرفی صوتیت تأیید نشد.', en: 'Your voice intro wasn’t approved.' },
  },
};

/** Tells the member what a reviewer has decided, and gives the decision back. */
export function tellOfReview(
  service: Service,
  member: Member,
  upload: keyof typeof UPLOADS,
  decision: Decision,
): Decision {
  const { status, reason = '' } = decision;
  if (status === 'pending') return decision;
  notify(service, member, {
    kind: `${upload}_${status}`,
    title: UPLOADS[upload][status],
    body: { fa: reason, en: reason },
    payload: {},
    destination: { screenId: UPLOADS[upload].screenId, params: {} },
    dot: { tab: 'profile', rowKey: upload },
  });
  return decision;
}
