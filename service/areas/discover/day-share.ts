import type { IsoTime } from '@/core/wire/common';
import type { PersonOpen } from '@/core/wire/location';

import type { Service } from '../../kit/service';
import { dayEnd, dayFrom, iso } from '../../kit/time';
import { perMember, type Member } from '../members';
import { hasBirthday } from '../play/birthdays';

/** The hour in Tehran at which the share renews. */
const RENEWS_AT = 6;

const shareOf = perMember('share', () => ({ size: 40, day: '', met: [] as string[] }));

/** The member's share of people: those answered or opened today count against it, each once. */
export function todaysShare(service: Service, member: Member) {
  const share = shareOf(member);
  const day = dayFrom(RENEWS_AT, service.now());
  return share.day === day ? share : Object.assign(share, { day, met: [] });
}

export function shareLeft(service: Service, member: Member): number {
  if (hasBirthday(service, member)) return Infinity;
  const { size, met } = todaysShare(service, member);
  return Math.max(0, size - met.length);
}

export const hasMet = (service: Service, member: Member, person: Member): boolean =>
  todaysShare(service, member).met.includes(person.id);

export function meet(service: Service, member: Member, person: Member): void {
  // After the birthday's midnight the morning is still hours away.
  if (hasBirthday(service, member)) return;
  if (!hasMet(service, member, person)) todaysShare(service, member).met.push(person.id);
}

export const renewal = (service: Service): IsoTime => iso(dayEnd(RENEWS_AT, service.now()));

/** Opened again on the same day, the person costs nothing. */
export function openPerson(service: Service, member: Member, person: Member): PersonOpen {
  const opened = hasMet(service, member, person) || shareLeft(service, member) > 0;
  if (opened) meet(service, member, person);
  return { opened, end: opened ? null : 'daily_limit', resetsAt: renewal(service) };
}
