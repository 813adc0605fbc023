import type { PointsRules, PointsSummary, PresenceResult } from '@/core/wire/points';

import type { Area, Service } from '../kit/service';
import { HOUR, dayEnd, dayFrom, iso } from '../kit/time';
import { perMember, signedIn, type Member } from './members';

const STATION = 10_000;

const RULES: PointsRules = {
  perAction: 20,
  hourCap: 30,
  featureHourCap: 10,
  runGapSec: 120,
  firstOpen: 100,
  dailyCap: 3_000,
  settleHour: 10,
  stations: 10,
  redeemCost: 10 * STATION,
};

interface Purse {
  available: number;
  lifetime: number;
  pending: number;
  /** The points day that `pending` belongs to. */
  day: string | null;
  lastEarnedAt: string | null;
}

const purseOf = perMember<Purse>('points', () => ({
  available: 0,
  lifetime: 0,
  pending: 0,
  day: null,
  lastEarnedAt: null,
}));

export function addPoints(service: Service, member: Member, amount: number): void {
  const purse = settled(service, member);
  purse.available += amount;
  purse.lifetime += amount;
}

/** The purse with the points of earlier days locked in. */
function settled(service: Service, member: Member): Purse {
  const purse = purseOf(member);
  if (purse.day !== dayFrom(RULES.settleHour, service.now())) {
    purse.available += purse.pending;
    purse.lifetime += purse.pending;
    purse.pending = 0;
  }
  return purse;
}

export const points: Area = ({ api }, service) => {
  api.get('/points', (request): PointsSummary => {
    const { available, lifetime, pending, lastEarnedAt } = settled(service, signedIn(request));
    const now = service.now();
    return {
      enabled: true,
      available,
      lifetime,
      pending,
      rules: RULES,
      station: { size: STATION, toNext: STATION - (available % STATION), toShow: null },
      hour: { used: 0, cap: RULES.hourCap, endsAt: iso(Math.ceil(now / HOUR) * HOUR) },
      window: { settlesAt: iso(dayEnd(RULES.settleHour, now)) },
      run: { lastEarnedAt, gapSec: RULES.runGapSec },
      redeem: { cost: RULES.redeemCost },
    };
  });

  api.post('/points/presence', (request): PresenceResult => {
    const me = signedIn(request);
    const purse = settled(service, me);
    const now = service.now();
    const today = dayFrom(RULES.settleHour, now);
    if (purse.day === today) return { firstOpen: { awarded: false } };
    Object.assign(purse, { day: today, pending: RULES.firstOpen, lastEarnedAt: iso(now) });
    service.sockets.to(me.id).emit('points', {
      type: 'first_open',
      feature: 'first_open',
      amount: RULES.firstOpen,
      hourUsed: null,
      hourCap: RULES.hourCap,
      at: iso(now),
    });
    return { firstOpen: { awarded: true } };
  });
};
