import { expect, it, test } from 'vitest';

import type { LedgerEntry } from '@/core/wire/points';

import { entryView } from './entry-view';
import { entryDetail } from './entry-detail';
import { lockInOf } from './lock-in';

const entry: LedgerEntry = {
  id: 'e1',
  type: 'EARN',
  state: 'locked',
  lifetimeDelta: 0,
  availableDelta: 0,
  day: '2025-03-05',
  at: '2025-03-06T06:30:00Z',
};
const plain = (text: string) => text.replace(/[\u2066-\u2069]/g, '');

it.each<[string, Partial<LedgerEntry>, string, string, string]>([
  [
    'both balances',
    { lifetimeDelta: 340, availableDelta: 340 },
    '+340',
    'Lifetime & available',
    'Confirmed daily total · Mar 5',
  ],
  [
    'the available one alone',
    { type: 'EXPIRY', availableDelta: -40 },
    '\u221240',
    'Available only',
    'Before points stopped expiring · Mar 5',
  ],
  [
    'each by another amount',
    { type: 'CORRECTION', lifetimeDelta: -500, availableDelta: -300 },
    '\u2212500',
    'Lifetime \u2212500 · available \u2212300',
    'A previous award was reversed · Mar 5',
  ],
  [
    'none, refused for a reason this build does not know',
    { state: 'not_counted', notCounted: 60, reason: 'moonlight' },
    '+60',
    'Not counted',
    'Not counted · it didn’t fit the rules · Mar 5',
  ],
  [
    'none yet',
    { state: 'pending', pending: 120 },
    '+120',
    'Not locked in yet',
    'Today · locks in tomorrow at 10:00',
  ],
])('an entry that moved %s', (_, change, amount, balance, sub) => {
  const view = entryView({ ...entry, ...change }, 'en', { at: '10:00', date: '2025-03-05' });
  expect([view.amount, view.balance, view.sub].map(plain)).toEqual([amount, balance, sub]);
});

test('after midnight in Tehran the points of the day lock in today', () => {
  const told = (time: string) => {
    const lockIn = lockInOf(undefined, Date.parse(time), 'en');
    return plain(
      entryDetail({ ...entry, state: 'pending' }, { available: 0, outstanding: 0 }, 'en', lockIn).body,
    );
  };
  expect(told('2025-03-05T20:29:00Z')).toContain('tomorrow at 10:00');
  expect(told('2025-03-05T20:31:00Z')).toContain('today at 10:00');
  // The lock-in is over, and the ledger not yet read again.
  expect(told('2025-03-06T06:31:00Z')).toContain('today at 10:00');
});

test('a debt is told of for as long as there is one', () => {
  const reversal: LedgerEntry = {
    ...entry,
    type: 'CORRECTION',
    lifetimeDelta: -500,
    availableDelta: -120,
    outstanding: 380,
  };
  const told = (outstanding: number) => {
    const { body, rows } = entryDetail(
      reversal,
      { available: 0, outstanding },
      'en',
      lockInOf(undefined, 0, 'en'),
    );
    return plain([body, ...rows.map(({ value }) => value)].join(' '));
  };
  expect(told(380)).toContain('120 came from your available points; the other 380 will be taken');
  expect(told(100)).toContain('400 came from your available points; the other 100 will be taken');
  expect(told(0)).not.toMatch(/will be taken|from future points/);
});
