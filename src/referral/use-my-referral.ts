import { useIsFocused } from 'expo-router';

import { ApiError } from '@/core/errors';
import { useMemberQuery } from '@/core/member-query';

import { myReferral } from './referral-api';

const RETRIES = 2;

/** Unlike other reads it is tried again after a refusal too, unless referrals are switched off. */
export const useMyReferral = () =>
  useMemberQuery({
    ...myReferral.query,
    staleTime: 60_000,
    retry: (failures, error) =>
      failures < RETRIES && !(error instanceof ApiError && error.code === 'REFERRAL_UNAVAILABLE'),
    // Every sent message outdates it: behind another screen it is read again once it is in front.
    subscribed: useIsFocused(),
  });
