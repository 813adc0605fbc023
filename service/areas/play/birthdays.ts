import { jalaaliMonthLength, toJalaali } from 'jalaali-js';

import type { DisplayCalendar } from '@/core/wire/common';

import type { Service } from '../../kit/service';
import { tehranDate } from '../../kit/time';
import { perMember, type Member } from '../members';
import { IN_THE_CENTRE, notify } from '../notices';
import { localeOf } from '../settings';

interface Birthday {
  tellOthers: boolean;
  /** The Tehran days on which the member was greeted and sent a notice last. */
  greetedOn: string;
  toldOn?: string;
}

export const birthdayOf = perMember<Birthday>('birthday', () => ({ tellOthers: true, greetedOn: '' }));

/** Month and day of a date, and how many days that month has in that year. */
function placeIn(calendar: DisplayCalendar, date: string) {
  const [year, month, day] = date.split('-').map(Number);
  if (calendar === 'gregorian') return { month, day, days: new Date(Date.UTC(year, month, 0)).getUTCDate() };
  const { jy, jm, jd } = toJalaali(year, month, day);
  return { month: jm, day: jd, days: jalaaliMonthLength(jy, jm) };
}

/** By the member's own calendar; in a year without that day, the day before. */
export function hasBirthday(service: Service, member: Member): boolean {
  if (!member.birthDate) return false;
  const { calendar } = localeOf(member);
  const born = placeIn(calendar, member.birthDate);
  const today = placeIn(calendar, tehranDate(service.now()));
  return today.month === born.month && today.day === Math.min(born.day, today.days);
}

export const awaitsGreeting = (service: Service, member: Member): boolean =>
  hasBirthday(service, member) && birthdayOf(member).greetedOn !== tehranDate(service.now());

export function wishWell(service: Service, member: Member): void {
  const birthday = birthdayOf(member);
  const today = tehranDate(service.now());
  if (birthday.toldOn === today || !awaitsGreeting(service, member)) return;
  birthday.toldOn = today;
  notify(service, member, {
    kind: 'birthday',
    title: { fa: 'تولدت مبارک!', en: 'Happy birthday!' },
    payload: { name: member.firstName },
    destination: { screenId: 'APP-GAMES-BIRTHDAY', params: {} },
    dot: IN_THE_CENTRE.dot,
    replaces: true,
  });
}
