import type { LeaderboardMe, LeaderboardPeriod, LeaderboardRow } from '@/core/wire/leaderboard';

import type { Service } from '../../kit/service';
import { membersOf, type Member } from '../members';
import { earnedWithin } from '../points/books';
import { membershipOf } from './membership';
import { isHidden } from './nicknames';
import type { Period } from './periods';

const LISTED = 50;

interface Standing {
  member: Member;
  nickname: string;
  points: number;
  place: number;
}

/** Everybody on the board who has points in this period. */
export function standingsIn(service: Service, { first, last }: Period): Standing[] {
  const ranked = Object.values(membersOf(service))
    .flatMap((member) => {
      const { nickname, since } = membershipOf(member);
      if (!nickname || since > last || member.suspended) return [];
      return [{ member, nickname, points: earnedWithin(service, member, first, last) }];
    })
    .filter(({ points }) => points > 0)
    .sort((a, b) => b.points - a.points || a.nickname.localeCompare(b.nickname));
  return ranked.map((each) => ({
    ...each,
    place: 1 + ranked.findIndex(({ points }) => points === each.points),
  }));
}

/** Nothing in a row leads to whoever it is. */
export const rowsFor = (service: Service, viewer: Member, standings: Standing[]): LeaderboardRow[] =>
  standings.slice(0, LISTED).map(({ member, nickname, points, place }) => {
    const isMe = member === viewer;
    const hidden = !isMe && isHidden(service, nickname);
    return { place, points, nickname: hidden ? null : nickname, isMe, hidden };
  });

/** In a period that is over there is nothing left to reach. */
export function standingOf(
  viewer: Member,
  standings: Standing[],
  earned: number,
  status: LeaderboardPeriod['status'],
): LeaderboardMe {
  const mine = standings.find(({ member }) => member === viewer);
  const ongoing = status === 'ongoing';
  const next = ongoing ? standings.findLast(({ points }) => points > earned) : undefined;
  const lastListed = mine || ongoing ? standings[LISTED - 1] : undefined;
  const missing = Math.max(0, (lastListed?.points ?? 0) - earned);
  return {
    points: earned,
    place: mine?.place ?? null,
    gapToNext: next ? next.points - earned : null,
    nextPlace: next?.place ?? null,
    outsideTop50: missing > 0,
    pointsTo50: missing,
  };
}
