import type { LedgerEntry, LedgerType, PointsFeature } from '@/core/wire/points';

import { newId } from '../../kit/ids';
import type { Service } from '../../kit/service';
import { SECOND, dayEnd, dayFrom, iso } from '../../kit/time';
import { personOf } from '../../people/people';
import { perMember, type Member } from '../members';
import { RULES } from './rules';
import { pastOf } from './town-past';

export interface Deed {
  feature: PointsFeature;
  /** The same thing done again on the same day earns nothing. */
  what: string;
  at: number;
  sessionId: string | null;
  /** False when it was done on a second phone meanwhile. */
  counts: boolean;
}

interface Day {
  beganAt: number;
  /** The first visit has been rewarded. */
  visited: boolean;
  deeds: Deed[];
}

/** The balances are what the entries add up to; nothing else changes them. */
export const booksOf = perMember('books', () => ({
  enabled: true,
  /** In the order written. */
  entries: [] as LedgerEntry[],
  /** The points day that hasn't locked in. */
  day: null as Day | null,
  lastEarnedAt: null as number | null,
  /** The furthest station whose moment was shown. */
  stationSeen: 0,
}));

const sum = (numbers: number[]) => numbers.reduce((total, n) => total + n, 0);

export const pointsDay = (at: number): string => dayFrom(RULES.settleHour, at);

export const pendingOf = (day: Day | null): number =>
  day
    ? (day.visited ? RULES.firstOpen : 0) + RULES.perAction * day.deeds.filter(({ counts }) => counts).length
    : 0;

/** A whole day tops out, the first visit included. */
export const hasRoom = (day: Day, points: number): boolean => pendingOf(day) + points <= RULES.dailyCap;

/** The same before the day has locked in and after it. */
export const idOfDay = (date: string): string => `pt_${date}`;

/** Every change of the balances, latest last. */
export function ledgerOf(service: Service, member: Member): LedgerEntry[] {
  lockIn(service, member);
  const person = personOf(member);
  const { entries } = booksOf(member);
  return withDebts(person ? [...pastOf(person, service.now()), ...entries] : entries);
}

/** Later points pay for the oldest reversal first: what is still owed stands with the latest. */
function withDebts(entries: LedgerEntry[]): LedgerEntry[] {
  let { owed } = balancesOf(entries);
  const latestFirst = entries.toReversed().map((entry) => {
    if (entry.type !== 'CORRECTION') return entry;
    const outstanding = Math.min(owed, entry.availableDelta - entry.lifetimeDelta);
    owed -= outstanding;
    return { ...entry, outstanding };
  });
  return latestFirst.toReversed();
}

export function balancesOf(entries: LedgerEntry[]) {
  return {
    available: sum(entries.map(({ availableDelta }) => availableDelta)),
    lifetime: sum(entries.map(({ lifetimeDelta }) => lifetimeDelta)),
    /** Of reversed points, what wasn't there to be taken; it is kept back from later ones. */
    owed: sum(
      entries.map(({ type, availableDelta, lifetimeDelta }) =>
        type === 'EXPIRY' ? 0 : availableDelta - lifetimeDelta,
      ),
    ),
  };
}

function write(member: Member, entry: Omit<LedgerEntry, 'id'> & { id?: string }): LedgerEntry {
  const written = { id: newId('pt'), ...entry };
  booksOf(member).entries.push(written);
  return written;
}

function gain(member: Member, type: LedgerType, amount: number, at: number, day = pointsDay(at)) {
  const { owed } = balancesOf(booksOf(member).entries);
  return write(member, {
    ...(type === 'EARN' && { id: idOfDay(day) }),
    type,
    state: 'locked',
    lifetimeDelta: amount,
    availableDelta: amount - Math.min(owed, amount),
    day,
    at: iso(at),
  });
}

/** A day that is over joins the balances. */
function lockIn(service: Service, member: Member): void {
  const books = booksOf(member);
  const { day } = books;
  if (!day || pointsDay(day.beganAt) === pointsDay(service.now())) return;
  books.day = null;
  const at = dayEnd(RULES.settleHour, day.beganAt);
  const date = pointsDay(day.beganAt);
  const confirmed = pendingOf(day);
  const refused = RULES.perAction * day.deeds.filter(({ counts }) => !counts).length;
  if (refused) {
    write(member, {
      type: 'EARN',
      state: 'not_counted',
      lifetimeDelta: 0,
      availableDelta: 0,
      notCounted: refused,
      reason: 'two_devices',
      day: date,
      at: iso(at),
    });
  }
  if (confirmed) gain(member, 'EARN', confirmed, at, date);
  tell(service, member, confirmed, refused ? 'partial' : 'confirmed');
}

const tell = (
  service: Service,
  member: Member,
  confirmed: number,
  status: 'confirmed' | 'partial' | 'rejected',
) =>
  service.sockets
    .to(member.id)
    .emit('points', { type: 'settled', confirmed, status, at: iso(service.now()) });

/** The current points day, begun by the first thing that happens in it. */
export function openDay(service: Service, member: Member): Day {
  lockIn(service, member);
  const books = booksOf(member);
  if (!books.day) {
    const now = service.now();
    books.day = { beganAt: now, visited: false, deeds: [] };
    // Whoever has the app open then hears of it at once; everyone else's day locks in when it is next asked for.
    service.later(dayEnd(RULES.settleHour, now) - now + SECOND, () => lockIn(service, member));
  }
  return books.day;
}

/** Points that don't come from what the member does in the app; they count at once. */
export function credit(
  service: Service,
  member: Member,
  type: 'REFERRAL_REWARD' | 'ADMIN_AWARD',
  amount: number,
): LedgerEntry {
  lockIn(service, member);
  const entry = gain(member, type, amount, service.now());
  tell(service, member, amount, 'confirmed');
  return entry;
}

/** The latest award that hasn't been taken back. */
export function lastAward(member: Member): LedgerEntry | undefined {
  const standing: LedgerEntry[] = [];
  for (const entry of booksOf(member).entries) {
    if (entry.type === 'ADMIN_AWARD') standing.push(entry);
    if (entry.type === 'CORRECTION') standing.pop();
  }
  return standing.at(-1);
}

/** Takes an award back. What isn't there any more is kept back from later points: no balance goes below zero. */
export function reverse(service: Service, member: Member, award: LedgerEntry): LedgerEntry {
  const { available } = balancesOf(ledgerOf(service, member));
  const amount = award.lifetimeDelta;
  const taken = Math.min(available, amount);
  const now = service.now();
  const entry = write(member, {
    type: 'CORRECTION',
    state: 'locked',
    lifetimeDelta: -amount,
    availableDelta: -taken,
    day: pointsDay(now),
    at: iso(now),
    linked: { type: award.type, day: award.day },
  });
  tell(service, member, 0, 'rejected');
  return entry;
}

/** Under an earlier rule points ran out; the lifetime keeps them. */
export function expire(service: Service, member: Member, amount: number): LedgerEntry {
  lockIn(service, member);
  const now = service.now();
  return write(member, {
    type: 'EXPIRY',
    state: 'locked',
    lifetimeDelta: 0,
    availableDelta: -amount,
    day: pointsDay(now),
    at: iso(now),
  });
}

/**
 * What the member earned by their own activity on these points days, the last one included. A day counts once it
 * has locked in; gifts, referrals and refused points don't.
 */
export const earnedWithin = (service: Service, member: Member, firstDay: string, lastDay: string): number =>
  sum(
    ledgerOf(service, member)
      .filter(({ type, day }) => type === 'EARN' && day >= firstDay && day <= lastDay)
      .map(({ lifetimeDelta }) => lifetimeDelta),
  );
