import type { LikeResult } from '@/core/wire/interest';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { sendInterest, type InterestRequest } from './answers';
import { openMatch } from './open-moment';

/** Sends interest, with a note or without, and opens the mutual moment when it makes a match. */
export function useSendInterest({
  onSent,
}: { onSent?: (result: LikeResult, request: InterestRequest) => void } = {}) {
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();

  const send = (request: InterestRequest) => {
    const sent = (result: LikeResult) => {
      feedback('interestSent');
      openMatch(result, request.person);
      onSent?.(result, request);
    };
    run(() => sendInterest(request).then(sent, (error) => showError(error, () => send(request))));
  };
  return { send, pending: busy };
}
