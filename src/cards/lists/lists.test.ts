import { beforeEach, describe, expect, it } from 'vitest';

import { accountCache } from '@/core/storage';
import type { GlanceResponse } from '@/core/wire/interest';
import { translate } from '@/i18n/translate';

import { glanceLine, responseChip } from './glance-texts';
import { inOrder } from './interested-order';
import { readWaits, rememberWait, waitKey } from './waits';

describe('waiting for someone to be verified', () => {
  const interest = { id: 'parnian', at: '2025-03-01T00:00:00Z' };
  const tehran = (time: string) => Date.parse(`2025-03-${time}+03:30`);
  beforeEach(() => accountCache.clearAll());

  it.each([
    ['01T05:59:59', '01T06:00:00'],
    ['01T06:00:00', '02T06:00:00'],
    ['01T23:00:00', '02T06:00:00'],
  ])('begun on %s in Tehran ends on %s', (begun, ends) => {
    rememberWait(interest, tehran(begun));
    expect(readWaits(tehran(ends) - 1)).toHaveProperty([waitKey(interest)]);
    expect(readWaits(tehran(ends))).toEqual({});
  });

  it('does not cover interest that is shown anew', () => {
    expect(rememberWait(interest)).not.toHaveProperty([waitKey({ ...interest, at: '2025-03-02T00:00:00Z' })]);
  });

  it.each(['{"a":"99999999999999"}', 'null', 'no JSON'])('starts afresh from a stored %s', (stored) => {
    accountCache.set('verify.recipientWait.v1', stored);
    expect(Object.keys(rememberWait(interest))).toEqual([waitKey(interest)]);
  });
});

it.each([
  [undefined, 'late early checked'],
  ['nobody', 'late early checked'],
  ['checked', 'checked late early'],
])('orders the interested with a link to %s', (linked, order) => {
  const people = [
    { id: 'checked', verified: true, at: '2025-03-01T10:00:00Z' },
    { id: 'early', verified: false, at: '2025-03-01T09:00:00Z' },
    { id: 'late', verified: false, at: '2025-03-01T11:00:00Z' },
  ];
  expect(inOrder(people, linked).map(({ id }) => id)).toEqual(order.split(' '));
});

it.each([
  [{ kind: 'not_now', reaction: 'warm' }, 'Not now', 'dot'],
  [{ kind: 'in_me' }, 'Interested in you', 'arrow'],
  [{ kind: 'interested', reaction: 'laugh' }, 'Laughed', 'laugh'],
  [{ kind: 'interested', reaction: 'from a newer service' }, 'Interested', 'arrow'],
])('tells the response %o', (response, words, drawing) => {
  const { text, glyph } = responseChip(response as GlanceResponse);
  expect([translate('en', text), glyph]).toEqual([words, drawing]);
});

it.each([
  ['en', 'jalali', 'خرداد'],
  ['en', 'gregorian', 'Mar'],
  ['fa', 'gregorian', ''],
] as const)('names in %s the third %s month as "%s"', (lang, calendar, line) => {
  expect(glanceLine(lang, { job: null, birthMonthIn: { calendar, month: 3 } })).toBe(line);
});
