import { queryOptions } from '@tanstack/react-query';

import { ApiError } from '@/core/errors';
import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { sessionNumber } from '@/core/session';
import { upload } from '@/core/upload';
import type { MyProfile } from '@/core/wire/profile';
import type { Liveness, VerificationStatus } from '@/core/wire/verification';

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
  // The live connection is down while the app is away, which is when most decisions fall.
  refetchOnWindowFocus: 'always',
});

export const useVerification = () => useMemberQuery(statusQuery);

export const submitSelfie = (uri: string, liveness: Liveness) =>
  handIn(verification.submitSelfie(uri, liveness));
export const escalate = () => handIn(verification.escalate());

/** The service has what it needs: an earlier request arrived though its answer was lost, or came from another phone. */
const HANDED_IN = ['verification_pending', 'already_verified'];

/** Resolves once the cached status says where the member stands after the request. */
async function handIn(request: Promise<VerificationStatus>): Promise<void> {
  const session = sessionNumber();
  const answer = await request.catch((error: unknown) => {
    if (error instanceof ApiError && HANDED_IN.includes(error.code)) return verification.status();
    throw error;
  });
  if (session === sessionNumber()) rememberStatus(answer);
}

/** Puts the answer of a request where every screen reads it: the status itself and the own profile. */
function rememberStatus(answer: VerificationStatus): void {
  if (overtaken(answer, queryClient.getQueryData(statusQuery.queryKey))) return;
  const status: VerificationStatus = {
    state: answer.state,
    reasonCode: answer.reasonCode,
    submittedAt: answer.submittedAt,
    decidedAt: answer.decidedAt,
    expectedHours: answer.expectedHours,
    canEscalate: answer.canEscalate,
    reason: answer.reason,
    verificationId: answer.verificationId,
    rejections: answer.rejections,
    escalated: answer.escalated,
  };
  // A read that is still under way began before this answer.
  void queryClient.cancelQueries({ queryKey: statusQuery.queryKey });
  queryClient.setQueryData(statusQuery.queryKey, status);
  queryClient.setQueryData<MyProfile>(keys.me, (me) => me && { ...me, verification: status });
}

/** The decision on a selfie can come by the live connection before the answer to its upload does. */
const overtaken = (answer: VerificationStatus, known: VerificationStatus | undefined): boolean =>
  answer.state === 'pending' &&
  answer.verificationId !== null &&
  answer.verificationId === known?.verificationId;

export type BadgeState = 'verified' | 'pending' | 'rejected';

export function badgeState(status: VerificationStatus | null | undefined): BadgeState {
  if (status?.state === 'verified') return 'verified';
  return status?.state === 'rejected_1' || status?.state === 'rejected_2' ? 'rejected' : 'pending';
}
