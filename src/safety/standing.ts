import type { MyLocation } from '@/core/wire/location';
import type { PrivacySettings } from '@/core/wire/settings';
import type { VerificationStatus } from '@/core/wire/verification';
import type { TextKey } from '@/i18n/translate';

type Privacy = Partial<PrivacySettings> | undefined;

export const incognitoText = (privacy: Privacy): TextKey =>
  privacy?.incognito ? 'j6.u.summaryOnFree' : 'j6.summary.offFree';

export interface Standing extends Record<'title' | 'sub' | 'visibility' | 'incognito' | 'location', TextKey> {
  verified: boolean;
}

/** How visible the member is, in words; each of the three records may be missing. */
export function standingOf(
  state: VerificationStatus['state'] | undefined,
  privacy: Privacy,
  source: MyLocation['source'] | undefined,
): Standing {
  const visible = privacy?.showInDiscover !== false;
  const bandOnly = source === 'device' && privacy?.approximateLocation !== false;
  return {
    verified: state === 'verified',
    title: titleOf(state, visible),
    sub: bandOnly ? 'j6.u.statusBandOnly' : 'j6.status.cityOnly',
    visibility: visible ? 'j6.summary.on' : 'j6.u.summaryOff',
    incognito: incognitoText(privacy),
    location: bandOnly ? 'j6.u.summaryBandOnly' : 'j6.summary.cityOnly',
  };
}

function titleOf(state: VerificationStatus['state'] | undefined, visible: boolean): TextKey {
  if (state === 'verified') return visible ? 'j6.status.verifiedVisible' : 'j6.u.statusVerifiedHidden';
  return state === 'pending' || state === 'human_review' ? 'j6.u.statusPending' : 'j6.u.statusUnverified';
}
