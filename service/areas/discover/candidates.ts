import { REACHES, type Filters, type Reach } from '@/core/wire/discover';

import type { Service } from '../../kit/service';
import { conversationsWith } from '../chat/conversations';
import { membersOf, perMember, type Member } from '../members';
import { filtersOf, fitsFilters } from './filters';
import { bandOf, farness } from './place';
import { responsesOf } from './responses';
import { canSee } from './visibility';

/** Set through /control: the only people this member comes across, in this order. */
export const castOf = perMember<{ only: string[] | null }>('cast', () => ({ only: null }));

/** Verified people who look for someone like the member and fit the filters, whatever the reach; nearest first. */
export function fitting(service: Service, member: Member, filters: Filters): Member[] {
  const members = membersOf(service);
  const wantsMember = (person: Member) => {
    const { see } = filtersOf(person);
    return !see.length || see.some((gender) => gender === member.gender);
  };
  return (castOf(member).only ?? Object.keys(members))
    .flatMap((id) => members[id] ?? [])
    .filter((person) => person.verified && fitsFilters(service, filters, person))
    .filter((person) => wantsMember(person) && canSee(service, member, person))
    .map((person) => ({ person, far: farness(service, member, person) }))
    .sort((a, b) => a.far - b.far)
    .map(({ person }) => person);
}

/** Those of them whom the member has neither answered nor talked to. */
export function unanswered(service: Service, member: Member, people: Member[]): Member[] {
  const known = new Set(conversationsWith(service, member).flatMap(({ members }) => members));
  return people.filter(({ id }) => !responsesOf(member)[id] && !known.has(id));
}

/** The narrowest reach that takes the person in. */
function reachNeeded(service: Service, member: Member, person: Member): Reach {
  const band = bandOf(service, member, person) ?? 'same_city';
  return band === 'other_city' || band === 'international' ? 'other_cities' : band;
}

export const inReach = (service: Service, member: Member, person: Member, reach: Reach): boolean =>
  REACHES.indexOf(reachNeeded(service, member, person)) <= REACHES.indexOf(reach);
