import { useMutation } from '@tanstack/react-query';

import type { LikeResult } from '@/core/wire/interest';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { sendInterest, type InterestRequest } from './answers';
import { openMatch } from './open-moment';

/** Sends interest, with a note or without, and opens the mutual moment when it makes a match. */
export function useSendInterest({
  onSent,
}: { onSent?: (result: LikeResult, request: InterestRequest) => void } = {}) {
  const showError = useApiErrorToast();
  const { mutate, isPending } = useMutation({
    mutationFn: sendInterest,
    // Offline it fails at once, rather than going out some time later.
    networkMode: 'always',
    onSuccess: (result, request) => {
      feedback('interestSent');
      openMatch(result, request.person);
      onSent?.(result, request);
    },
    onError: (error, request): void => showError(error, () => mutate(request)),
  });
  return { send: (request: InterestRequest): void => mutate(request), pending: isPending };
}
