import { expect, it } from 'vitest';

import type { DistanceBand } from '@/core/wire/common';
import type { DeckBasis } from '@/core/wire/discover';

import { bandLine } from './band-line';

it.each<[DistanceBand, DeckBasis['source'], number | null, string | null]>([
  ['same_city', 'city', 5, 'Tehran · city set by you'],
  ['same_city', 'travel', 5, 'Tehran'],
  ['lt5', 'device', null, 'Under 5 km · from yesterday'],
  ['lt5', 'device', 5, 'Under 5 km · from 5 days ago'],
  ['other_city', 'device', 5, null],
  ['lt2', 'none', 0, null],
])('says %s on a stale %s basis after %s days as %s', (distanceBand, source, days, line) => {
  const basis = { source, stale: true, cityName: 'تهران', cityNameEn: 'Tehran' };
  const said = bandLine('en', { distanceBand, bandCity: null }, basis, days);
  expect(said && said.replace(/[\u2066-\u2069]/g, '')).toBe(line);
});
