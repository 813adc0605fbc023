import type { Gender } from '@/core/wire/common';
import type { RegistrationBasics, RegistrationState, RegistrationStep } from '@/core/wire/registration';

import { cityById } from './location/location';
import { whereaboutsOf } from './location/whereabouts';
import { perMember, type Member } from './members';
import { appliedBy } from './referral';
import { TERMS_VERSIONS } from './terms/terms';

interface Registration {
  termsVersion: string | null;
  privacyVersion: string | null;
  marketingOptIn: boolean;
  showMe: Gender | null;
}

export const registrationOf = perMember<Registration>('registration', () => ({
  termsVersion: null,
  privacyVersion: null,
  marketingOptIn: false,
  showMe: null,
}));

export const consented = ({ termsVersion, privacyVersion }: Registration) =>
  termsVersion === TERMS_VERSIONS.termsVersion && privacyVersion === TERMS_VERSIONS.privacyVersion;

/** The first step with nothing saved; a saved one may be saved again at any time. */
export function stepOf(member: Member): RegistrationStep {
  if (member.onboarded) return 'done';
  if (!consented(registrationOf(member))) return 'agreements';
  if (!member.birthDate) return 'birth_date';
  if (!basicsOf(member)) return 'basics';
  return 'photo';
}

function basicsOf(member: Member): RegistrationBasics | null {
  const { firstName, gender } = member;
  const { showMe } = registrationOf(member);
  if (!firstName || !gender || !showMe) return null;
  const { cityId, source } = whereaboutsOf(member);
  const city = cityById(cityId);
  return {
    firstName,
    gender,
    showMe,
    city: city ? { id: city.id, name: city.name, nameEn: city.nameEn, source: source ?? 'city' } : null,
  };
}

export function stateOf(member: Member): RegistrationState {
  const { showMe: _showMe, ...agreements } = registrationOf(member);
  return {
    step: stepOf(member),
    current: TERMS_VERSIONS,
    ...agreements,
    birthDate: member.birthDate,
    basics: basicsOf(member),
    referral: appliedBy(member),
  };
}
