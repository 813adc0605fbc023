import type { Message } from '@/core/wire/chat';
import { duration } from '@/i18n/time-labels';
import { translate, type Lang } from '@/i18n/translate';

/** What a call leaves in its conversation. */
export function callLine({ call, body }: Message, name: string, lang: Lang): string {
  if (!call) return body;
  switch (call.endReason) {
    case 'completed':
      return translate(lang, 'j5.callLine.completed', {
        duration: duration(call.durationSec ?? 0, lang, true),
      });
    case 'missed':
    case 'declined':
    case 'cancelled':
    case 'unavailable':
      return translate(lang, `j5.callLine.${call.endReason}`, { name });
    default:
      return translate(lang, 'j5.callLine.failed');
  }
}
