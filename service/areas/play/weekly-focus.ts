import type { FocusState } from '@/core/wire/play';

import type { Service } from '../../kit/service';
import { DAY, MINUTE } from '../../kit/time';
import { birthMonth, perMember, type Member } from '../members';
import { IN_THE_CENTRE, notify } from '../notices';
import { toldBy } from '../profile';

const WEEK = 7 * DAY;
/** A newcomer has seen a few people by then. */
const FIRST_ASKED_AFTER = 4 * MINUTE;

interface WeeklyFocus {
  chosen: FocusState['current'];
  /** When the choice ends. */
  until: number;
  notesOn: boolean;
  /** When the member is asked to choose next; an account made through /control is not asked at all. */
  asksAt?: number;
}

export const focusOf = perMember<WeeklyFocus>('focus', () => ({ chosen: null, until: 0, notesOn: true }));

export function choose(service: Service, member: Member, chosen: FocusState['current']): void {
  const until = service.now() + WEEK;
  Object.assign(focusOf(member), { chosen, until, asksAt: until });
}

export function currentFocus(service: Service, member: Member): FocusState['current'] {
  const { chosen, until } = focusOf(member);
  return until > service.now() ? chosen : null;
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

/** In their own order otherwise. */
export const focusFirst = (service: Service, viewer: Member, people: Member[]): Member[] => [
  ...people.filter((person) => inFocus(service, viewer, person)),
  ...people.filter((person) => !inFocus(service, viewer, person)),
];

export function askNewcomer(service: Service, member: Member): void {
  focusOf(member).asksAt = service.now() + FIRST_ASKED_AFTER;
}

export function askForFocus(service: Service, member: Member): void {
  const focus = focusOf(member);
  if (!focus.asksAt || service.now() < focus.asksAt) return;
  focus.asksAt = service.now() + WEEK;
  notify(service, member, {
    kind: 'focus_reset',
    title: { fa: 'تمرکز این هفته‌ت رو انتخاب کن.', en: 'Choose this week’s focus.' },
    payload: {},
    destination: { screenId: 'APP-GAMES-FOCUS', params: {} },
    dot: IN_THE_CENTRE.dot,
    replaces: true,
  });
}
