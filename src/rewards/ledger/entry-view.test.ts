import { expect, it, test } from 'vitest';

import type { LedgerEntry } from '@/core/wire/points';

import { entryView } from './entry-view';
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
  const view = entryView({ ...entry, ...change }, 'en', { at: '10:00', today: false });
  expect([view.amount, view.balance, view.sub].map(plain)).toEqual([amount, balance, sub]);
});

test('after midnight in Tehran the points of the day lock in today', () => {
  const at = (time: string) => lockInOf(undefined, Date.parse(time), 'en').today;
  expect(['2025-03-05T20:29:00Z', '2025-03-05T20:31:00Z', '2025-03-06T06:31:00Z'].map(at)).toEqual([
    false,
    true,
    false,
  ]);
});
