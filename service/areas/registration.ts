import { isValidJalaaliDate, toGregorian } from 'jalaali-js';

import { GENDERS } from '@/core/wire/common';
import {
  REGISTRATION_STEPS,
  type AgreementsRequest,
  type BirthDateRequest,
  type RegistrationState,
  type RegistrationStepAnswer,
} from '@/core/wire/registration';

import { fieldsOf, flag, integer, oneOf, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { ageOn, iso, tehranDate } from '../kit/time';
import { setCity } from './location/location';
import { whereaboutsOf } from './location/whereabouts';
import { removeMember, signedIn, type Member } from './members';
import { ownPhotos } from './photos';
import { glanceAtNewcomer } from './play/glance';
import { askNewcomer } from './play/weekly-focus';
import { rewardReferral } from './referral';
import { consented, registrationOf, stateOf, stepOf } from './registration-state';
import { noticeNewcomer } from './discover/town';
import { greet } from '../people/greeting';

const ADULT = 18;
const MAX_NAME = 30;

/** Refuses a step whose earlier ones are still open. */
function requireUpTo(member: Member, step: 'birth_date' | 'basics' | 'photo'): void {
  const open = stepOf(member);
  if (open === 'agreements') refuse(403, 'legal_consent_required');
  if (REGISTRATION_STEPS.indexOf(open) < REGISTRATION_STEPS.indexOf(step)) {
    refuse(409, 'step_required', { details: { step: open } });
  }
}

function gregorianDate({ calendar, year, month, day }: BirthDateRequest): string | null {
  if (calendar === 'jalali') {
    if (!isValidJalaaliDate(year, month, day)) return null;
    const { gy, gm, gd } = toGregorian(year, month, day);
    return iso(Date.UTC(gy, gm - 1, gd)).slice(0, 10);
  }
  const date = new Date(Date.UTC(year, month - 1, day));
  const real =
    date.getUTCFullYear() === year && date.getUTCMonth() === month - 1 && date.getUTCDate() === day;
  return real ? iso(date.getTime()).slice(0, 10) : null;
}

export function finishRegistration(service: Service, member: Member): void {
  member.onboarded = true;
  rewardReferral(service, member);
}

export const registration: Area = ({ api }, service) => {
  api.get('/registration', (request): RegistrationState => stateOf(signedIn(request)));

  api.put('/registration/agreements', (request): RegistrationState => {
    const me = signedIn(request);
    const agreements = fieldsOf<AgreementsRequest>(request, {
      termsVersion: text,
      privacyVersion: text,
      marketingOptIn: flag,
    });
    if (!consented({ ...agreements, showMe: null })) refuse(409, 'legal_consent_required');
    Object.assign(registrationOf(me), agreements);
    return stateOf(me);
  });

  api.put('/registration/birth-date', (request): RegistrationState => {
    const me = signedIn(request);
    const date = fieldsOf<BirthDateRequest>(request, {
      calendar: oneOf(['jalali', 'gregorian']),
      year: integer,
      month: integer,
      day: integer,
    });
    requireUpTo(me, 'birth_date');
    const today = tehranDate(service.now());
    const birthDate = gregorianDate(date);
    if (!birthDate || birthDate > today || ageOn(today, birthDate) > 120) refuse(422, 'invalid_birthdate');
    if (ageOn(today, birthDate) < ADULT) {
      removeMember(service, me.id);
      refuse(403, 'underage_removed');
    }
    me.birthDate = birthDate;
    return stateOf(me);
  });

  api.put('/registration/basics', (request): RegistrationStepAnswer => {
    const me = signedIn(request);
    const basics = fieldsOf(request, {
      firstName: text,
      gender: oneOf(GENDERS),
      showMe: oneOf(GENDERS),
      location: optional(oneOf(['device'])),
      cityId: optional(integer),
    });
    requireUpTo(me, 'basics');
    const firstName = basics.firstName.trim();
    if (!firstName || firstName.length > MAX_NAME) refuse(422, 'invalid_name', { field: 'firstName' });
    if (basics.cityId !== undefined) setCity(service, me, basics.cityId);
    else if (whereaboutsOf(me).cityId === null) refuse(422, 'location_required', { field: 'cityId' });
    Object.assign(me, { firstName, gender: basics.gender });
    registrationOf(me).showMe = basics.showMe;
    return { registration: { step: stepOf(me) } };
  });

  api.put('/registration/photos', (request): RegistrationStepAnswer => {
    const me = signedIn(request);
    requireUpTo(me, 'photo');
    if (!ownPhotos(service, me).some(({ status }) => status !== 'rejected')) refuse(409, 'step_required');
    if (!me.onboarded) {
      finishRegistration(service, me);
      greet(service, me, registrationOf(me).showMe);
      noticeNewcomer(service, me, registrationOf(me).showMe);
      askNewcomer(service, me);
      glanceAtNewcomer(service, me);
    }
    return { registration: { step: stepOf(me) } };
  });
};
