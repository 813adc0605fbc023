import { isRefusal, type ApiError } from '@/core/errors';
import { useMemberId } from '@/core/member';
import { useMemberQuery } from '@/core/member-query';
import { askOn } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { keptForMember } from '@/core/storage';
import type { ReferralState, ReferralValidation } from '@/core/wire/registration';
import { referralApi } from '@/referral/referral-api';
import { normalizeCode } from '@/referral/referral-rules';

import { changeDraft, useRegistrationDraft, type ReferralCheck, type RegistrationDraft } from './draft';

export const normaliseReferral = normalizeCode;

export const referralShaped = (code: string): boolean => /^[A-Z0-9]{5,7}$/.test(code);

const BAD_CODE = ['INVALID_CODE', 'SELF_REFERRAL', 'ALREADY_APPLIED', 'CODE_NOT_FOUND'];

/** A 404 says nothing about the code or the member. */
const isVerdict = (error: unknown): error is ApiError => isRefusal(error) && error.status !== 404;

function checkOfAnswer({ valid, reason }: ReferralValidation): ReferralCheck {
  if (valid) return 'valid';
  return reason === 'SERVICE_UNAVAILABLE' ? 'unavailable' : 'invalid';
}

const checkOfFailure = (error: unknown): ReferralCheck =>
  isVerdict(error) && BAD_CODE.includes(error.code.toUpperCase()) ? 'invalid' : 'unavailable';

/** Never fails: a code that can't be checked now is applied later. */
export const checkReferral = (code: string): Promise<ReferralCheck> =>
  referralApi.validate(code).then(checkOfAnswer, checkOfFailure);

export const referralPending = (state: ReferralState | null, check: ReferralCheck | null): boolean =>
  state === 'PENDING_VALIDATION' || (state === null && check === 'unavailable');

const WAITING = 'referral.waiting';

/** A code that the service couldn't take during the registration goes from the app, as soon as it can. */
export function useWaitingReferral(): void {
  useMemberQuery({
    queryKey: keys.account.waitingReferral,
    queryFn: async () => {
      const code = keptForMember.getString(WAITING);
      const waitOn = (error: unknown) => {
        if (!isVerdict(error)) throw error;
      };
      if (code) await referralApi.apply(code).catch(waitOn);
      keptForMember.remove(WAITING);
      return null;
    },
    enabled: useMemberId() !== null,
    refetchInterval: askOn,
  });
}

/** Applies the code of the draft for the member now signed in. Never fails: the draft holds how it went. */
export async function applyReferral(): Promise<void> {
  const { referralCode: code, referralState: state } = useRegistrationDraft.getState();
  const open = state !== 'ATTRIBUTED' && state !== 'REWARDED';
  keptForMember.set(WAITING, open ? code : '');
  if (!code || !open) return;
  const result = await apply(code);
  if (result.referralState) keptForMember.remove(WAITING);
  // The member may have left registration meanwhile, and the draft with it.
  if (useRegistrationDraft.getState().referralCode === code) changeDraft(result);
}

type Result = Pick<RegistrationDraft, 'referralState'> & Partial<Pick<RegistrationDraft, 'referralCheck'>>;

const standing = (referralState: ReferralState): Result =>
  referralState === 'REJECTED' ? { referralState, referralCheck: 'invalid' } : { referralState };

async function apply(code: string): Promise<Result> {
  try {
    return standing((await referralApi.apply(code)).state);
  } catch (error) {
    if (!isVerdict(error)) return { referralState: null, referralCheck: 'unavailable' };
    // Perhaps applied by an earlier attempt whose answer was lost.
    const mine = error.code === 'ALREADY_APPLIED' ? await referralApi.mine().catch(() => null) : null;
    return standing(mine?.applied?.code === code ? mine.applied.state : 'REJECTED');
  }
}
