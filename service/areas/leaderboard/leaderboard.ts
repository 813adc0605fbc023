import type { LeaderboardAchievement, LeaderboardPage, PeriodKind } from '@/core/wire/leaderboard';

import { fieldsOf, flag, integer, oneOf, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { DAY } from '../../kit/time';
import { membersOf, signedIn, type Member } from '../members';
import { earnedWithin, pointsDay } from '../points/books';
import { membershipOf } from './membership';
import { claimNickname, isHidden, ownerOf, setHidden } from './nicknames';
import { lastFinalWeek, pageOf } from './periods';
import { rowsFor, standingOf, standingsIn } from './standings';
import { TOWN_NICKNAMES } from './town-nicknames';
import { tellResult } from './weekly-notice';

const REPORTS_A_DAY = 5;
const REASONS = ['offensive', 'impersonation', 'contact', 'other'] as const;

/** A podium finish in the last week that is over, until the member has seen it announced. */
function achievementOf(service: Service, member: Member): LeaderboardAchievement | null {
  const week = lastFinalWeek(service.now());
  if (membershipOf(member).celebrated >= week.key) return null;
  const place = standingsIn(service, week).find((standing) => standing.member === member)?.place ?? Infinity;
  return place <= 3 ? { periodKey: week.key, place, start: week.first, end: week.last } : null;
}

export const leaderboard: Area = ({ api, control }, service) => {
  for (const [id, nickname] of TOWN_NICKNAMES) {
    const member = membersOf(service)[id];
    if (member) membershipOf(member).nickname = nickname;
  }
  tellResult(api, service);

  api.get<{ Querystring: { period?: PeriodKind; key?: string } }>(
    '/leaderboard',
    (request): LeaderboardPage => {
      const me = signedIn(request);
      const { period: kind = 'week', key } = request.query;
      if (kind !== 'week' && kind !== 'month') refuse(400, 'invalid_request', { field: 'period' });
      const { period, wire } = pageOf(kind, key, service.now());
      const standings = standingsIn(service, period);
      const { nickname } = membershipOf(me);
      const joined = nickname !== null;
      const earned = earnedWithin(service, me, period.first, period.last);
      return {
        rows: rowsFor(service, me, standings),
        me: joined ? standingOf(me, standings, earned, wire.status) : null,
        joined,
        verified: me.verified,
        nickname,
        period: wire,
        achievement: joined ? achievementOf(service, me) : null,
      };
    },
  );

  const nicknameIn = (request: Parameters<typeof signedIn>[0]) =>
    claimNickname(service, signedIn(request), fieldsOf(request, { nickname: text }).nickname);

  /** Sent again after a lost answer it changes nothing. */
  api.post('/leaderboard/membership', (request, reply) => {
    const me = signedIn(request);
    if (!me.verified) refuse(403, 'verification_required');
    const membership = membershipOf(me);
    const nickname = nicknameIn(request);
    if (!membership.nickname) membership.since = pointsDay(service.now());
    membership.nickname = nickname;
    return reply.code(204).send();
  });

  api.patch('/leaderboard/membership', (request, reply) => {
    const membership = membershipOf(signedIn(request));
    if (!membership.nickname) refuse(409, 'not_joined');
    membership.nickname = nicknameIn(request);
    return reply.code(204).send();
  });

  api.delete('/leaderboard/membership', (request, reply) => {
    membershipOf(signedIn(request)).nickname = null;
    return reply.code(204).send();
  });

  api.post('/leaderboard/reports', (request, reply) => {
    const me = signedIn(request);
    const { nickname } = fieldsOf(request, {
      periodKey: text,
      place: integer,
      nickname: text,
      reason: oneOf(REASONS),
    });
    const membership = membershipOf(me);
    if (!membership.nickname) refuse(403, 'NOT_ON_BOARD');
    const owner = ownerOf(service, nickname);
    // Renamed, left or reported by somebody else meanwhile: the nickname is out of sight already.
    if (owner && owner !== me && !isHidden(service, nickname)) {
      const now = service.now();
      membership.reports = membership.reports.filter((at) => now - at < DAY);
      if (membership.reports.length >= REPORTS_A_DAY) refuse(429, 'NICKNAME_REPORT_LIMIT');
      membership.reports.push(now);
      setHidden(service, nickname, true);
    }
    return reply.code(204).send();
  });

  api.post('/leaderboard/achievement/seen', (request, reply) => {
    const me = signedIn(request);
    const { periodKey } = fieldsOf(request, { periodKey: text });
    if (periodKey === achievementOf(service, me)?.periodKey) membershipOf(me).celebrated = periodKey;
    return reply.code(204).send();
  });

  /** The outcome of a review. */
  control.post('/nicknames', (request) => {
    const { nickname, hidden } = fieldsOf(request, {
      nickname: text,
      hidden: flag,
    });
    setHidden(service, nickname, hidden);
    return { hidden };
  });
};
