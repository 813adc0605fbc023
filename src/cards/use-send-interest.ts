import { useMutation } from '@tanstack/react-query';

import { track } from '@/core/telemetry/analytics';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { InterestElement, LikeResult, ShortPerson } from '@/core/wire/interest';
import { discoverApi } from '@/core/deck/discover-api';
import { playApi } from './play/play-api';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { momentNow } from './mutual-store';
import { openMoment } from './open-moment';

export interface InterestRequest {
  person: ShortPerson;
  note?: string;
  element?: InterestElement;
}

function like({ person, note = '', element }: InterestRequest): Promise<LikeResult> {
  const text = note.trim();
  return text ? playApi.likeWithNote(person.id, text, element) : discoverApi.like(person.id, element);
}

/** Reads again what changes when the member has answered a person. */
export function refreshAnswered(matched = false): void {
  const stale = [
    keys.games.notesQuota,
    keys.games.totSomeone,
    keys.discover.glances,
    keys.verification.interested,
    keys.insights.all,
  ];
  for (const queryKey of stale) void queryClient.invalidateQueries({ queryKey });
  if (matched) void queryClient.invalidateQueries({ queryKey: keys.chat.threads });
}

/** After the service has taken an interest. */
export function interestArrived(result: LikeResult, person: ShortPerson): void {
  refreshAnswered(result.matched);
  if (result.matched) openMoment(momentNow(result, person));
}

/** Sends interest, with a note or without, and opens the mutual moment when it makes a match. */
export function useSendInterest({
  onSent,
}: { onSent?: (result: LikeResult, request: InterestRequest) => void } = {}) {
  const showError = useApiErrorToast();
  const { mutate, isPending } = useMutation({
    mutationFn: like,
    // Offline it fails at once, rather than going out some time later.
    networkMode: 'always',
    onSuccess: (result, request) => {
      track('interest_send', { target: request.element?.kind ?? 'profile' });
      feedback('interestSent');
      interestArrived(result, request.person);
      onSent?.(result, request);
    },
    onError: (error, request): void => showError(error, () => mutate(request)),
  });
  return { send: (request: InterestRequest): void => mutate(request), pending: isPending };
}
