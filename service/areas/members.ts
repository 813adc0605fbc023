import type { FastifyRequest } from 'fastify';
import { toJalaali } from 'jalaali-js';

import type { DisplayCalendar, Gender, IsoTime } from '@/core/wire/common';

import { newId } from '../kit/ids';
import { refuse } from '../kit/refusal';
import type { Service } from '../kit/service';
import { recordIn } from '../kit/store';
import { dropMedium } from '../kit/uploads';
import { ageOn, iso, tehranDate } from '../kit/time';

declare module 'fastify' {
  interface FastifyRequest {
    /** Whoever the request's token belongs to. */
    member: Member | null;
    sessionId: string | null;
  }
  interface FastifyContextConfig {
    whileSuspended?: boolean;
  }
}

/** For a route that a suspended member may still ask. */
export const WHILE_SUSPENDED = { config: { whileSuspended: true } };

export interface Member {
  id: string;
  /** As "09123456789"; sample people have none. */
  phone: string | null;
  joinedAt: IsoTime;
  firstName: string | null;
  gender: Gender | null;
  /** Gregorian, year-month-day. */
  birthDate: string | null;
  verified: boolean;
  onboarded: boolean;
  suspended: boolean;
  /** What the areas keep about this member, by area; it goes when the member goes. */
  data: Record<string, unknown>;
}

/** The member who asks; without a valid sign-in the request ends here. */
export function signedIn({ member, routeOptions }: FastifyRequest): Member {
  if (!member) refuse(401, 'session_expired');
  if (member.suspended && !routeOptions.config.whileSuspended) refuse(403, 'account_suspended');
  return member;
}

/** The room of a member's connections. On a suspended member's line goes only what concerns the account. */
export const lineOf = ({ id, suspended }: Member): string => (suspended ? `${id} suspended` : id);

export const membersOf = (service: Service) => service.table<Member>('members');

/** Whom a request to /control names. */
export const memberNamed = (service: Service, id: string): Member =>
  membersOf(service)[id] ?? refuse(404, 'member_not_found');

/** An area's own plain data about a member. */
export const perMember =
  <T extends object>(area: string, initial: (member: Member) => T) =>
  (member: Member): T =>
    recordIn(member.data, area, () => initial(member));

export function addMember(service: Service, facts: Partial<Member>): Member {
  const member: Member = {
    id: newId('u'),
    phone: null,
    joinedAt: iso(service.now()),
    firstName: null,
    gender: null,
    birthDate: null,
    verified: false,
    onboarded: false,
    suspended: false,
    data: {},
    ...facts,
  };
  membersOf(service)[member.id] = member;
  return member;
}

/** Sign-ins and conversations without their member count as gone; pictures and voices would still answer. */
export function removeMember(service: Service, id: string): void {
  const theirs = Object.values(service.table<{ members: string[] }>('conversations'));
  const member = membersOf(service)[id];
  const left = [member, ...theirs.filter(({ members }) => members.includes(id))];
  for (const [path] of JSON.stringify(left).matchAll(/\/media\/[\w-]+/g)) dropMedium(service, path);
  delete membersOf(service)[id];
  service.sockets.in(lineOf(member)).disconnectSockets();
}

export const memberByPhone = (service: Service, phone: string): Member | undefined =>
  Object.values(membersOf(service)).find((member) => member.phone === phone);

export const ageOf = (service: Service, { birthDate }: Member): number | null =>
  birthDate ? ageOn(tehranDate(service.now()), birthDate) : null;

export function birthMonth({ birthDate }: Member, calendar: DisplayCalendar): number | null {
  if (!birthDate) return null;
  const [year, month, day] = birthDate.split('-').map(Number);
  return calendar === 'jalali' ? toJalaali(year, month, day).jm : month;
}
