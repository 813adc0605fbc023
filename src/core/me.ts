import { http } from './http';
import { nameMember, useMemberId } from './member';
import { useMemberQuery } from './member-query';
import { askOn } from './query-client';
import { keys } from './query-keys';
import { serverRecord } from './server-record';
import { rememberAccount } from './session';
import { accountCache } from './storage';
import type { MyProfile } from './wire/profile';

const ONBOARDED = 'me.onboarded';
const VERIFIED = 'me.verified';

async function readMe(): Promise<MyProfile> {
  const me = await http.get<MyProfile>('/profile/me');
  if (me.profile) nameMember(me.profile.user_id);
  accountCache.set(ONBOARDED, me.onboarding.onboarded);
  accountCache.set(VERIFIED, me.verification.state === 'verified');
  rememberAccount({ firstName: me.profile?.first_name ?? null });
  return me;
}

export const myProfile = serverRecord(keys.me, readMe);

export const useMe = () => useMemberQuery(myProfile.query);

/** What waits for its member stays hidden until the service has named them: asks for as long as that takes. */
export function useMemberNaming(inside: boolean): void {
  const unnamed = useMemberId() === null;
  useMemberQuery({
    ...myProfile.query,
    // On the way in, the landing asks.
    enabled: inside && unnamed,
    refetchInterval: askOn,
  });
}

export const lastKnownOnboarded = (): boolean | undefined => accountCache.getBoolean(ONBOARDED);
export const lastKnownVerified = (): boolean => accountCache.getBoolean(VERIFIED) === true;
