import { readdirSync } from 'node:fs';
import { expect, it } from 'vitest';

import { BIRTH_COUNTRY_CODES } from '@/core/wire/birth-countries';

import { COUNTRIES, countryName, otherCountries, searchCountries } from './countries';

const codes = (list: readonly { code: string }[]) => list.map(({ code }) => code);

it.each([
  ['AE', 'UAE', 'امارات'],
  ['US', 'USA', 'آمریکا'],
  ['CD', 'DR Congo', 'جمهوری دموکراتیک کنگو'],
  ['CI', 'Côte d’Ivoire', 'ساحل عاج'],
  ['GI', 'Gibraltar', 'جبل‌الطارق'],
  ['XX', 'XX', 'XX'],
])('calls %s by its everyday names', (code, en, fa) => {
  expect([countryName(code, 'en'), countryName(code, 'fa')]).toEqual([en, fa]);
});

it('sorts by each language’s own alphabet', () => {
  const english = otherCountries('en').map(({ en }) => en);
  expect(english).toHaveLength(238);
  expect(english).toEqual([...english].sort(new Intl.Collator('en').compare));

  const inOrder = ['AR', 'AT', 'BH', 'PK', 'TJ', 'JP', 'SN', 'BL', 'KE', 'GE', 'LB', 'YE'];
  expect(codes(otherCountries('fa')).filter((code) => inOrder.includes(code))).toEqual(inOrder);
});

it.each([
  ['ir', ['IR', 'IE', 'IQ']],
  ['de', ['DE', 'DK']],
  ['us', ['US']],
  [' Guinea', ['GN', 'GW', 'GQ', 'PG']],
  ['كانادا', ['CA']],
  ['سری لانکا', ['LK']],
  ['کره جنوبی', ['KR']],
  ['کره\u200cی ', ['KP', 'KR']],
  ['aland', ['AX']],
  ['x', []],
  ['\u200c', []],
])('finds %j', (query, found) => {
  expect(codes(searchCountries(query))).toEqual(found);
});

it('has names and a flag for every country the service takes', () => {
  expect(codes(COUNTRIES)).toEqual(BIRTH_COUNTRY_CODES);
  const flags = readdirSync('assets/flags').filter((name) => name.endsWith('.webp'));
  expect(flags).toEqual(BIRTH_COUNTRY_CODES.map((code) => `${code}.webp`));
});
