import type { IsoTime } from '@/core/wire/common';
import type { PersonOpen } from '@/core/wire/location';

import type { Service } from '../../kit/service';
import { dayEnd, dayFrom, iso } from '../../kit/time';
import { perMember, type Member } from '../members';
import { hasBirthday } from '../play/birthdays';

/** The hour in Tehran at which a new day begins. */
const RENEWS_AT = 6;

const dayOf = perMember('peopleToday', () => ({ limit: 40, day: '', met: [] as string[] }));

/** The people whom the member has answered or opened today, each once, and how many they may. */
export function peopleToday(service: Service, member: Member) {
  const known = dayOf(member);
  const day = dayFrom(RENEWS_AT, service.now());
  return known.day === day ? known : Object.assign(known, { day, met: [] });
}

/** How many more people the member may meet before the day's limit. */
export function leftToday(service: Service, member: Member): number {
  if (hasBirthday(service, member)) return Infinity;
  const { limit, met } = peopleToday(service, member);
  return Math.max(0, limit - met.length);
}

export const hasMet = (service: Service, member: Member, person: Member): boolean =>
  peopleToday(service, member).met.includes(person.id);

export function meet(service: Service, member: Member, person: Member): void {
  // After the birthday's midnight the morning is still hours away.
  if (hasBirthday(service, member)) return;
  if (!hasMet(service, member, person)) peopleToday(service, member).met.push(person.id);
}

export const renewal = (service: Service): IsoTime => iso(dayEnd(RENEWS_AT, service.now()));

/** Opened again on the same day, the person costs nothing. */
export function openPerson(service: Service, member: Member, person: Member): PersonOpen {
  const opened = hasMet(service, member, person) || leftToday(service, member) > 0;
  if (opened) meet(service, member, person);
  return { opened, end: opened ? null : 'daily_limit', resetsAt: renewal(service) };
}
