import type { InjectOptions } from 'fastify';

import { GENDERS, type Gender } from '@/core/wire/common';
import { REGISTRATION_STEPS, type RegistrationStep } from '@/core/wire/registration';

import { greet } from '../people/greeting';
import { guestPicture } from '../people/albums';
import { stillAsOld } from '../people/people';
import { fillProfile } from '../people/settle';
import { FAILURES, applyFaults, type Fault } from '../kit/faults';
import { anything, fieldsOf, flag, integer, number, oneOf, optional, orNull, text } from '../kit/fields';
import { newId } from '../kit/ids';
import { refuse } from '../kit/refusal';
import { longApproved } from '../kit/review';
import type { Area, Service } from '../kit/service';
import { DAY, HOUR, iso, tehranDate } from '../kit/time';
import { accountOf } from './account';
import { signInAs } from './auth';
import { conversationsWith } from './chat/conversations';
import { setCity } from './location/location';
import { addMember, memberByPhone, memberNamed, membersOf, type Member } from './members';
import { photosOf } from './photos';
import { birthdayOf } from './play/birthdays';
import { playsOf } from './play/rounds';
import { codeOf } from './referral';
import { finishRegistration } from './registration';
import { registrationOf } from './registration-state';
import { setLocale } from './settings';
import { TERMS_VERSIONS } from './terms/terms';

const KEPT = 1_000;

interface Arrival {
  at: string;
  method: string;
  path: string;
  memberId: string | null;
  status: number;
  /** The app gave up before the answer. */
  cancelled: boolean;
  /** JSON only, and nothing of the sign-in requests. */
  body?: unknown;
}

/** An account as a test or a visitor wants it; everything may be left out. */
interface Wish {
  phone?: string;
  /** The registration step still to do; "done" when left out. */
  step?: RegistrationStep;
  firstName?: string;
  gender?: Gender;
  showMe?: Gender;
  birthDate?: string;
  cityId?: number;
  photos?: number;
  locale?: 'fa' | 'en';
  verified?: boolean;
  suspended?: boolean;
  paused?: boolean;
  /** Scheduled for deletion. */
  deleting?: boolean;
  /** Kept an hour ago after a scheduled deletion. */
  restored?: boolean;
  /** People from the town have written. */
  greeted?: boolean;
  /** With every step of the profile setup answered, and a voice introduction. */
  filled?: boolean;
}

function freePhone(service: Service): string {
  let n = Object.keys(membersOf(service)).length;
  let phone: string;
  do phone = `0990${String(n++).padStart(7, '0')}`;
  while (memberByPhone(service, phone));
  return phone;
}

function makeAccount(service: Service, wish: Wish): Member {
  const { step = 'done', gender = 'woman', phone = freePhone(service) } = wish;
  if (memberByPhone(service, phone)) refuse(409, 'phone_taken');
  const member = addMember(service, { phone });
  setLocale(member, wish.locale ?? 'fa');

  const reached = (wanted: RegistrationStep) =>
    REGISTRATION_STEPS.indexOf(step) > REGISTRATION_STEPS.indexOf(wanted);
  if (reached('agreements')) Object.assign(registrationOf(member), TERMS_VERSIONS);
  if (reached('birth_date'))
    member.birthDate = wish.birthDate ?? stillAsOld('1996-10-06', tehranDate(service.now()));
  if (reached('basics')) {
    Object.assign(member, { gender, firstName: wish.firstName ?? (gender === 'man' ? 'آرش' : 'نسیم') });
    registrationOf(member).showMe = wish.showMe ?? (gender === 'man' ? 'woman' : 'man');
    setCity(service, member, wish.cityId ?? 1);
  }
  for (let n = 0; n < (wish.photos ?? (reached('photo') ? 1 : 0)); n++) {
    photosOf(member).push({ id: newId('p'), ...longApproved(guestPicture(gender, n)) });
  }
  if (reached('photo')) finishRegistration(service, member);
  if (wish.filled) fillProfile(member);
  // Once a year every journey would begin with a greeting.
  if (!wish.birthDate) birthdayOf(member).greetedOn = tehranDate(service.now());
  // Their deck holds no games unless /control/play lets them in.
  Object.assign(playsOf(member), { glance: false, said: false });

  member.verified = wish.verified ?? false;
  member.suspended = wish.suspended ?? false;
  const now = service.now();
  Object.assign(accountOf(member), {
    paused: wish.paused ?? false,
    deletionDueAt: wish.deleting ? iso(now + 14 * DAY) : null,
    restoredAt: wish.restored ? iso(now - HOUR) : null,
  });
  if (wish.greeted) greet(service, member, registrationOf(member).showMe);
  return member;
}

/** The general handles; what concerns one area stands in its own module. */
export const handles =
  (clock: { shift: number }): Area =>
  ({ api, control }, service) => {
    const faults: Fault[] = [];
    const arrivals: Arrival[] = [];
    applyFaults(api, faults);

    api.addHook('onRequest', async (request, reply) => {
      reply.raw.once('close', () => {
        const path = request.url.replace(/^\/v1/, '');
        arrivals.push({
          at: iso(service.now()),
          method: request.method,
          path,
          memberId: request.member?.id ?? null,
          status: reply.raw.statusCode,
          cancelled: !reply.raw.writableFinished,
          ...(!path.startsWith('/auth/') && { body: request.body }),
        });
        arrivals.splice(0, Math.max(0, arrivals.length - KEPT));
      });
    });

    control.get<{ Querystring: { path?: string } }>('/arrivals', ({ query: { path = '' } }) =>
      arrivals.filter((arrival) => arrival.path.startsWith(path)),
    );
    control.delete('/arrivals', () => ({ forgotten: arrivals.splice(0).length }));

    control.get('/faults', () => faults.filter(({ times }) => times > 0));
    control.post('/faults', (request) => {
      const { times = 1, ...fault } = fieldsOf<Omit<Fault, 'times'> & { times?: number }>(request, {
        path: text,
        method: optional(text),
        query: optional(text),
        times: optional(integer),
        delayMs: optional(integer),
        status: optional(integer),
        code: optional(text),
        retryAfterSec: optional(number),
        body: anything,
        failure: optional(oneOf(FAILURES)),
      });
      faults.push({ ...fault, times });
      return fault;
    });
    control.delete('/faults', () => ({ lifted: faults.splice(0).length }));

    control.post('/clock', (request) => {
      const { advanceMs = 0, at } = fieldsOf(request, {
        advanceMs: optional(integer),
        at: optional(orNull(text)),
      });
      if (at === null) clock.shift = 0;
      else if (at) clock.shift = Date.parse(at) - Date.now();
      clock.shift += advanceMs;
      return { now: iso(service.now()) };
    });

    control.post('/accounts', (request) => {
      const member = makeAccount(
        service,
        fieldsOf<Wish>(request, {
          phone: optional(text),
          step: optional(oneOf(REGISTRATION_STEPS)),
          firstName: optional(text),
          gender: optional(oneOf(GENDERS)),
          showMe: optional(oneOf(GENDERS)),
          birthDate: optional(text),
          cityId: optional(integer),
          photos: optional(integer),
          locale: optional(oneOf(['fa', 'en'])),
          verified: optional(flag),
          suspended: optional(flag),
          paused: optional(flag),
          deleting: optional(flag),
          restored: optional(flag),
          greeted: optional(flag),
          filled: optional(flag),
        }),
      );
      return {
        memberId: member.id,
        phone: member.phone,
        referralCode: codeOf(service, member),
        threadIds: conversationsWith(service, member).map(({ id }) => id),
        ...signInAs(service, member),
      };
    });

    control.get('/members', () =>
      Object.values(membersOf(service)).map(({ id, firstName, phone }) => ({ id, firstName, phone })),
    );

    /** Any request of the API, as that member would make it. */
    control.post<{ Params: { memberId: string } }>('/as/:memberId', async (request) => {
      const member = memberNamed(service, request.params.memberId);
      const { method, path, body } = fieldsOf(request, {
        method: text,
        path: text,
        body: anything,
      });
      const answer = await control.inject({
        method: method as InjectOptions['method'],
        url: `/v1${path}`,
        headers: { authorization: `Bearer ${signInAs(service, member).accessToken}` },
        payload: body as InjectOptions['payload'],
      });
      return { status: answer.statusCode, body: answer.body ? answer.json() : null };
    });
  };
