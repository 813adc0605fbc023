import { toJalaali } from 'jalaali-js';

import { TOT_PAIRS } from '../../../src/core/wire/play';
import type { DisplayCalendar } from '@/core/wire/common';
import type { FocusState, TotAnswers } from '@/core/wire/play';

import type { Service } from '../../kit/service';
import { tehranDate } from '../../kit/time';
import { personOf } from '../../people/people';
import { perMember, type Member } from '../members';
import { toldBy } from '../profile';

export const totAnswersOf = (member: Member): TotAnswers =>
  perMember('tot', () => ({ ...personOf(member)?.totAnswers }))(member);

export const birthdayOf = perMember('birthday', () => ({ tellOthers: true, greetedOn: '' }));

export const focusOf = perMember('focus', () => ({
  chosen: null as FocusState['current'],
  until: 0,
  notesOn: true,
}));

/** The pairs that both answered alike. */
export const totShared = (a: Member, b: Member): string[] =>
  TOT_PAIRS.map(({ key }) => key).filter(
    (pair) => totAnswersOf(a)[pair] && totAnswersOf(a)[pair] === totAnswersOf(b)[pair],
  );

export const hasBirthday = (service: Service, { birthDate }: Member): boolean =>
  birthDate?.slice(5) === tehranDate(service.now()).slice(5);

export function currentFocus(service: Service, member: Member): FocusState['current'] {
  const { chosen, until } = focusOf(member);
  return until > service.now() ? chosen : null;
}

export function birthMonth({ birthDate }: Member, calendar: DisplayCalendar): number | null {
  if (!birthDate) return null;
  const [year, month, day] = birthDate.split('-').map(Number);
  return calendar === 'jalali' ? toJalaali(year, month, day).jm : month;
}

/** Whether the member is one of those the viewer wants to see first this week. */
export function inFocus(service: Service, viewer: Member, member: Member): boolean {
  const focus = currentFocus(service, viewer);
  if (!focus || viewer === member) return false;
  const { job } = toldBy(member);
  const born = focus.birthMonthIn;
  return (
    (!focus.job || (!!job?.visible && job.key === focus.job)) &&
    (!born || birthMonth(member, born.calendar) === born.month)
  );
}
