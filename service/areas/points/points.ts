import type { Paginated } from '@/core/wire/common';
import type { LedgerEntry, PointsSummary, PointsToday, PresenceResult } from '@/core/wire/points';

import { fieldsOf, flag, integer, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { DAY, dayEnd, iso } from '../../kit/time';
import { memberNamed, signedIn, type Member } from '../members';
import { notify } from '../notices';
import {
  balancesOf,
  booksOf,
  credit,
  hasRoom,
  idOfDay,
  lastAward,
  ledgerOf,
  openDay,
  pendingOf,
  expire as expirePoints,
  pointsDay,
  reverse,
} from './books';
import { countedThisHour, hourEnd } from './earning';
import { RULES, STATION } from './rules';
import { todaysThree } from './today';

const PAGE = 30;

function summaryOf(service: Service, member: Member): PointsSummary {
  const { available, lifetime, owed } = balancesOf(ledgerOf(service, member));
  const { enabled, day, lastEarnedAt, stationSeen } = booksOf(member);
  const reached = Math.min(RULES.stations, Math.floor(available / STATION));
  const now = service.now();
  return {
    enabled,
    available,
    lifetime,
    pending: pendingOf(day),
    outstandingCorrection: owed,
    rules: RULES,
    station: {
      size: STATION,
      toNext: STATION - (available % STATION),
      toShow: reached > stationSeen ? reached : null,
    },
    hour: {
      used: countedThisHour(service, member).length,
      cap: RULES.hourCap,
      endsAt: iso(hourEnd(now)),
    },
    window: { settlesAt: iso(dayEnd(RULES.settleHour, now)) },
    run: { lastEarnedAt: lastEarnedAt === null ? null : iso(lastEarnedAt), gapSec: RULES.runGapSec },
    redeem: { cost: RULES.redeemCost },
  };
}

/** Latest first; the day that is still open leads. */
function historyOf(service: Service, member: Member): LedgerEntry[] {
  const locked = ledgerOf(service, member).toReversed();
  const { day } = booksOf(member);
  if (!day || !pendingOf(day)) return locked;
  const date = pointsDay(day.beganAt);
  const pending: LedgerEntry = {
    id: idOfDay(date),
    type: 'EARN',
    state: 'pending',
    lifetimeDelta: 0,
    availableDelta: 0,
    pending: pendingOf(day),
    day: date,
    at: iso(day.beganAt),
  };
  return [pending, ...locked];
}

export const points: Area = ({ api, control }, service) => {
  api.get('/points', (request) => summaryOf(service, signedIn(request)));

  api.get<{ Querystring: { cursor?: string } }>('/points/history', (request): Paginated<LedgerEntry> => {
    const entries = historyOf(service, signedIn(request));
    const { cursor } = request.query;
    const from = cursor ? entries.findIndex(({ id }) => id === cursor) + 1 : 0;
    if (cursor && !from) refuse(400, 'invalid_request', { field: 'cursor' });
    const items = entries.slice(from, from + PAGE);
    return { items, nextCursor: from + PAGE < entries.length ? items[items.length - 1].id : null };
  });

  api.get('/points/today', (request): PointsToday => ({ items: todaysThree(service, signedIn(request)) }));

  api.post('/points/presence', (request): PresenceResult => {
    const me = signedIn(request);
    const day = openDay(service, me);
    const books = booksOf(me);
    if (day.visited || !books.enabled || !hasRoom(day, RULES.firstOpen))
      return { firstOpen: { awarded: false } };
    const now = service.now();
    day.visited = true;
    books.lastEarnedAt = now;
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

  api.post('/points/station/seen', (request, reply) => {
    const me = signedIn(request);
    const { station } = fieldsOf(request, { station: integer });
    const books = booksOf(me);
    // One that wasn't reached yet is still to be shown.
    if (station === summaryOf(service, me).station.toShow) books.stationSeen = station;
    return reply.code(204).send();
  });

  /** What the team does, and what an earlier rule did; also writes a past of so many days. */
  control.post('/points', (request) => {
    const { memberId, award, reverseAward, expire, pastDays, enabled } = fieldsOf(request, {
      memberId: text,
      award: optional(integer),
      reverseAward: optional(flag),
      expire: optional(integer),
      pastDays: optional(integer),
      enabled: optional(flag),
    });
    const member = memberNamed(service, memberId);
    const books = booksOf(member);
    if (enabled !== undefined) books.enabled = enabled;
    if (pastDays) books.entries.unshift(...pastEntries(service, pastDays));
    if (award) tellOfAward(service, member, credit(service, member, 'ADMIN_AWARD', award));
    if (expire) expirePoints(service, member, expire);
    if (reverseAward) {
      const award = lastAward(member) ?? refuse(404, 'award_not_found');
      tellOfAward(service, member, reverse(service, member, award));
    }
    return summaryOf(service, member);
  });
};

function tellOfAward(service: Service, member: Member, entry: LedgerEntry): void {
  const given = entry.lifetimeDelta > 0;
  notify(service, member, {
    kind: given ? 'award_credited' : 'award_reversed',
    title: given
      ? { fa: 'امتیاز گرفتی.', en: 'You got points.' }
      : { fa: 'امتیازت تغییر کرد.', en: 'Your points have changed.' },
    payload: { points: Math.abs(entry.lifetimeDelta) },
    destination: { screenId: 'APP-REWARDS-LIFETIME', stateId: 'EntryDetail', params: { entryId: entry.id } },
    dot: { tab: 'profile', rowKey: 'points' },
  });
}

function pastEntries(service: Service, days: number): LedgerEntry[] {
  return Array.from({ length: days }, (_, i) => {
    const at = service.now() - (days - i) * DAY;
    const amount = RULES.firstOpen + RULES.perAction * (i % 7);
    return {
      id: `pt_past_${days - i}`,
      type: 'EARN',
      state: 'locked',
      lifetimeDelta: amount,
      availableDelta: amount,
      day: pointsDay(at),
      at: iso(dayEnd(RULES.settleHour, at)),
    };
  });
}
