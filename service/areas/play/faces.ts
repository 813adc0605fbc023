import type { GameFace } from '@/core/wire/play';

import type { Service } from '../../kit/service';
import { fitting, inReach, unanswered } from '../discover/candidates';
import { cardOf, shortPersonOf } from '../discover/card';
import { filtersOf } from '../discover/filters';
import { membersOf, type Member } from '../members';
import type { Round } from './rounds';

export function faceOf(service: Service, viewer: Member, person: Member): GameFace {
  const { age, job, birthMonthIn, goal, both } = cardOf(service, viewer, person);
  return {
    ...shortPersonOf(service, person),
    age,
    job,
    birthMonthIn,
    goal,
    both: { sub: both.subs[0] ?? null, cityFa: both.city?.nameFa ?? null, cityEn: both.city?.nameEn ?? null },
  };
}

/** Those who could come up in the member's deck, nearest first. */
export function playmatesOf(service: Service, me: Member): Member[] {
  const filters = filtersOf(me);
  const people = unanswered(service, me, fitting(service, me, filters));
  return people.filter((person) => inReach(service, me, person, filters.reach));
}

const HELD_BY_THE_APP = 10;

/** Those of them whom the app is not showing already, where they are enough. */
export function laterPlaymates(service: Service, me: Member, needed: number): Member[] {
  const people = playmatesOf(service, me);
  return people.length >= HELD_BY_THE_APP + needed ? people.slice(HELD_BY_THE_APP) : people;
}

export const facesOf = (service: Service, me: Member, { faces }: Round): GameFace[] =>
  faces.map((id) => faceOf(service, me, membersOf(service)[id]));
