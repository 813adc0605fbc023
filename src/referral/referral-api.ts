import { ApiError } from '@/core/errors';
import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { MyReferral, ReferralApplied, ReferralValidation } from '@/core/wire/registration';

const RETRIES = 2;

export const referralApi = {
  validate: (code: string) => http.post<ReferralValidation>('/referrals/validate', { code }),
  apply: (code: string) => http.post<ReferralApplied>('/referrals/apply', { code }),
  mine: () => http.get<MyReferral>('/me/referral'),
};

/** Unlike other reads it is tried again after a refusal too, unless referrals are switched off. */
export const useMyReferral = () =>
  useMemberQuery({
    queryKey: keys.points.referral,
    queryFn: referralApi.mine,
    staleTime: 60_000,
    retry: (failures, error) =>
      failures < RETRIES && !(error instanceof ApiError && error.code === 'REFERRAL_UNAVAILABLE'),
  });
