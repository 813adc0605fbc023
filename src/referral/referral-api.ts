import { http } from '@/core/http';
import type { MyReferral, ReferralApplied, ReferralValidation } from '@/core/wire/registration';

export const referralApi = {
  validate: (code: string) => http.post<ReferralValidation>('/referrals/validate', { code }),
  apply: (code: string) => http.post<ReferralApplied>('/referrals/apply', { code }),
  mine: () => http.get<MyReferral>('/me/referral'),
};
