import type { PointsFeature, PointsRules, PointsSummary, PresenceResult } from '@/core/wire/points';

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

/** The requests that earn, unless they only repeat one of the same day. */
const EARNERS: Partial<Record<string, PointsFeature>> = {
  'GET /discover/profiles/:id': 'open_full_profile',
  'POST /discover/:id/like': 'interest',
  'POST /chat/threads/:id/messages': 'message_sent',
  'POST /chat/threads/:id/messages/voice': 'voice_note',
  'POST /chat/messages/:id/reactions': 'reaction',
  'POST /profile/photos': 'photo_added',
  'POST /chat/games/:id/xo': 'game_move',
  'POST /chat/games/:id/bottle': 'game_move',
  'POST /chat/games/:id/answer': 'game_move',
  'POST /chat/games/:id/guess': 'game_move',
  'POST /chat/games/:id/song': 'game_move',
  'POST /play/tot/someone': 'game_move',
};

/** The counted actions of the current points day. */
const deedsOf = perMember<{ feature: PointsFeature; what: string; at: number }[]>('deeds', () => []);

const hourOf = (at: number) => Math.floor(at / HOUR);

const deedsThisHour = (service: Service, member: Member) =>
  deedsOf(member).filter(({ at }) => hourOf(at) === hourOf(service.now()));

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

function earn(service: Service, member: Member, feature: PointsFeature, what: string): void {
  const purse = settled(service, member);
  const now = service.now();
  // A day's points begin with its first visit.
  if (purse.day !== dayFrom(RULES.settleHour, now)) return;
  if (deedsOf(member).some((deed) => deed.what === what)) return;

  const hour = deedsThisHour(service, member);
  const capped =
    hour.length >= RULES.hourCap ||
    hour.filter((deed) => deed.feature === feature).length >= RULES.featureHourCap ||
    purse.pending + RULES.perAction > RULES.dailyCap;
  if (!capped) {
    deedsOf(member).push({ feature, what, at: now });
    purse.pending += RULES.perAction;
    purse.lastEarnedAt = iso(now);
  }
  service.sockets.to(member.id).emit('points', {
    type: capped ? 'capped' : 'earned',
    feature,
    amount: capped ? 0 : RULES.perAction,
    hourUsed: deedsThisHour(service, member).length,
    hourCap: RULES.hourCap,
    at: iso(now),
  });
}

export const points: Area = ({ api }, service) => {
  api.addHook('onResponse', async ({ member, method, url, body, routeOptions }, { statusCode }) => {
    const feature = EARNERS[`${method} ${routeOptions.url?.replace(/^\/v1/, '')}`];
    if (!feature || !member || statusCode >= 300 || url.endsWith(member.id)) return;
    const { clientId = '', personId = '' } = (body ?? {}) as Record<string, unknown>;
    earn(service, member, feature, `${url} ${clientId} ${personId}`);
  });

  api.get('/points', (request): PointsSummary => {
    const me = signedIn(request);
    const { available, lifetime, pending, lastEarnedAt } = settled(service, me);
    const now = service.now();
    return {
      enabled: true,
      available,
      lifetime,
      pending,
      rules: RULES,
      station: { size: STATION, toNext: STATION - (available % STATION), toShow: null },
      hour: {
        used: deedsThisHour(service, me).length,
        cap: RULES.hourCap,
        endsAt: iso(Math.ceil(now / HOUR) * HOUR),
      },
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
    deedsOf(me).length = 0;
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
