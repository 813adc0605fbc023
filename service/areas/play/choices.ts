import { DISPLAY_CALENDARS, type CalendarMonth } from '@/core/wire/common';
import type { BirthdayState, FocusState, NotesQuota } from '@/core/wire/play';
import { JOB_KEYS } from '@/core/wire/profile-options';

import { fieldsOf, flag, integer, oneOf, optional, orNull } from '../../kit/fields';
import type { Area, Service } from '../../kit/service';
import { MINUTE, tehranDate } from '../../kit/time';
import { membersOf, signedIn, type Member } from '../members';
import { awaitsGreeting, birthdayOf, wishWell } from './birthdays';
import { askForFocus, choose, currentFocus, focusOf } from './weekly-focus';

const birthdayStateOf = (service: Service, member: Member): BirthdayState => ({
  greeting: awaitsGreeting(service, member),
  firstName: member.firstName,
  tellOthers: birthdayOf(member).tellOthers,
});

const focusStateOf = (service: Service, member: Member): FocusState => ({
  current: currentFocus(service, member),
  notesOn: focusOf(member).notesOn,
});

function isMonth(value: unknown): value is CalendarMonth {
  const { calendar, month } = (value ?? {}) as Record<string, unknown>;
  return oneOf(DISPLAY_CALENDARS)(calendar) && integer(month) && month >= 1 && month <= 12;
}

/** What a member chooses about their birthday, their weekly focus and notes. */
export const playChoices: Area = ({ api }, service) => {
  function remind(member: Member) {
    if (!member.phone) return;
    wishWell(service, member);
    askForFocus(service, member);
  }
  function round() {
    Object.values(membersOf(service)).forEach(remind);
    service.later(MINUTE, round);
  }
  round();
  // A clock that was moved needn't wait for the next round.
  api.addHook('onRequest', async ({ member }) => {
    if (member) remind(member);
  });

  api.get('/me/birthday', (request) => birthdayStateOf(service, signedIn(request)));

  api.patch('/me/birthday', (request) => {
    const me = signedIn(request);
    birthdayOf(me).tellOthers = fieldsOf(request, { tellOthers: flag }).tellOthers;
    return birthdayStateOf(service, me);
  });

  api.post('/me/birthday/seen', (request, reply) => {
    birthdayOf(signedIn(request)).greetedOn = tehranDate(service.now());
    return reply.code(204).send();
  });

  api.get('/focus', (request) => focusStateOf(service, signedIn(request)));

  api.put('/focus', (request) => {
    const me = signedIn(request);
    const {
      notesOn,
      job = null,
      birthMonth = null,
    } = fieldsOf(request, {
      notesOn: optional(flag),
      job: optional(orNull(oneOf(JOB_KEYS))),
      birthMonth: optional(orNull(isMonth)),
    });
    if (notesOn !== undefined) focusOf(me).notesOn = notesOn;
    else choose(service, me, job || birthMonth ? { job, birthMonthIn: birthMonth } : null);
    return focusStateOf(service, me);
  });

  api.get('/notes/quota', (request): NotesQuota => ({ notesOn: focusOf(signedIn(request)).notesOn }));
};
