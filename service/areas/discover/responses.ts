import type { InterestElement } from '@/core/wire/interest';

import type { Service } from '../../kit/service';
import { membersOf, perMember, type Member } from '../members';

/** How a member has answered one person. */
export interface Response {
  kind: 'like' | 'pass';
  at: number;
  element: InterestElement | null;
  note: string | null;
}

export interface Match {
  id: string;
  members: [string, string];
  threadId: string;
  at: number;
  /** Those who have had their moment. */
  seenBy: string[];
}

/** By the id of the person answered. */
export const responsesOf = perMember<Record<string, Response | undefined>>('responses', () => ({}));

export const likes = (member: Member, person: Member): boolean =>
  responsesOf(member)[person.id]?.kind === 'like';

export const matchesOf = (service: Service) => service.table<Match>('matches');

export const matchBetween = (service: Service, a: Member, b: Member): Match | undefined =>
  Object.values(matchesOf(service)).find(({ members }) => members.includes(a.id) && members.includes(b.id));

/** Those whose interest the member has not answered yet, newest first. */
export const admirersOf = (service: Service, member: Member): { person: Member; like: Response }[] =>
  Object.values(membersOf(service))
    .flatMap((person) => {
      const like = responsesOf(person)[member.id];
      return like?.kind === 'like' && !responsesOf(member)[person.id] ? [{ person, like }] : [];
    })
    .sort((a, b) => b.like.at - a.like.at);
