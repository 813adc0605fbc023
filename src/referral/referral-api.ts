import { http } from '@/core/http';
import { keys } from '@/core/query-keys';
import { serverRecord } from '@/core/server-record';
import type { MyReferral, ReferralApplied, ReferralValidation } from '@/core/wire/registration';

export const referralApi = {
  validate: (code: string) => http.post<ReferralValidation>('/referrals/validate', { code }),
  apply: (code: string) => http.post<ReferralApplied>('/referrals/apply', { code }),
  mine: () => http.get<MyReferral>('/me/referral'),
};

export const myReferral = serverRecord(keys.points.referral, referralApi.mine);
