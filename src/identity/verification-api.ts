import { queryOptions } from '@tanstack/react-query';

import { confirmed } from '@/core/confirmed';
import { ApiError } from '@/core/errors';
import { http } from '@/core/http';
import { keepAnswer } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { upload } from '@/core/upload';
import type { MyProfile } from '@/core/wire/profile';
import type { Liveness, VerificationStatus } from '@/core/wire/verification';

import { needsSelfie } from './status-rules';

const verification = {
  status: (signal?: AbortSignal) => http.get<VerificationStatus>('/verification/status', { signal }),
  submitSelfie: (uri: string, liveness: Liveness) =>
    upload<VerificationStatus>('/verification/selfie', {
      fields: { liveness },
      file: { uri, name: 'selfie.jpg', type: 'image/jpeg' },
      timeoutMs: 60_000,
    }),
  escalate: () => http.post<VerificationStatus>('/verification/escalate'),
};

const statusQuery = queryOptions({
  queryKey: keys.verification.status,
  queryFn: ({ signal }) => verification.status(signal),
});

export const useVerification = () => useMemberQuery(statusQuery);

export const submitSelfie = (uri: string, liveness: Liveness) =>
  handIn(() => verification.submitSelfie(uri, liveness));
export const escalate = () => handIn(verification.escalate);

/** The service has what it needs, from an earlier request or from another phone. */
const HANDED_IN = ['verification_pending', 'already_verified'];

/** Resolves once the cached status and the own profile say where the member stands after the request. */
async function handIn(request: () => Promise<VerificationStatus>): Promise<void> {
  const before = knownStatus();
  await keepAnswer(statusQuery.queryKey, async () => {
    const handedIn = confirmed(
      request(),
      () => verification.status(),
      (now) => !needsSelfie(now),
    );
    const answer = await handedIn.catch((error: unknown) => {
      if (error instanceof ApiError && HANDED_IN.includes(error.code)) return verification.status();
      throw error;
    });
    const known = knownStatus();
    return known && overtaken(answer, known, before) ? known : answer;
  });
  queryClient.setQueryData<MyProfile>(
    keys.me,
    (me) => me && { ...me, verification: knownStatus() ?? me.verification },
  );
}

const knownStatus = () => queryClient.getQueryData(statusQuery.queryKey);

/**
 * The decision on a selfie can come by the live connection before the answer to its upload does. A refusal that was
 * known before is no such decision, though a retaken selfie may keep the id.
 */
const overtaken = (
  answer: VerificationStatus,
  known: VerificationStatus,
  before: VerificationStatus | undefined,
): boolean =>
  answer.state === 'pending' &&
  answer.verificationId !== null &&
  answer.verificationId === known.verificationId &&
  !(known === before && needsSelfie(known));

export type BadgeState = 'verified' | 'pending' | 'rejected';

export function badgeState(status: VerificationStatus | null | undefined): BadgeState {
  if (status?.state === 'verified') return 'verified';
  return status?.state === 'rejected_1' || status?.state === 'rejected_2' ? 'rejected' : 'pending';
}
