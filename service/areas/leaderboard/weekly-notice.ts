import type { FastifyInstance } from 'fastify';

import type { Service } from '../../kit/service';
import { MINUTE } from '../../kit/time';
import { membersOf, type Member } from '../members';
import { notify } from '../notices';
import { earnedWithin } from '../points/books';
import { membershipOf } from './membership';
import { lastFinalWeek } from './periods';

function tell(service: Service, member: Member): void {
  const membership = membershipOf(member);
  const week = lastFinalWeek(service.now());
  if (!membership.nickname || membership.since > week.last || membership.told >= week.key) return;
  membership.told = week.key;
  if (!earnedWithin(service, member, week.first, week.last)) return;
  notify(service, member, {
    kind: 'leaderboard_weekly',
    title: { fa: 'جدول این هفته اومد.', en: 'This week’s leaderboard is in.' },
    payload: {},
    destination: { screenId: 'APP-REWARDS-LEADERBOARD', params: {} },
    dot: { tab: 'profile', rowKey: 'leaderboard' },
    replaces: true,
  });
}

/** Whoever took part hears of the result once the week is over. */
export function tellResult(api: FastifyInstance, service: Service): void {
  function round() {
    for (const member of Object.values(membersOf(service))) if (member.phone) tell(service, member);
    service.later(MINUTE, round);
  }
  round();
  // A clock that was moved needn't wait for the next round.
  api.addHook('onRequest', async ({ member }) => {
    if (member) tell(service, member);
  });
}
