import { readFileSync } from 'node:fs';
import { expect, it, vi } from 'vitest';

import { BIRTH_COUNTRY_CODES } from '@/core/wire/birth-countries';
import { readAsset } from '@/platform/read-asset';

import { COUNTRIES, countryName, otherCountries, searchCountries } from './countries';
import { loadFlag } from './flags';

vi.mock('@/platform/read-asset', () => ({ readAsset: vi.fn() }));
vi.mock('./flag-sheets', () => ({
  COUNTRY_ICON_SPRITES: new Proxy({}, { get: (_, letter: string) => letter.charCodeAt(0) }),
}));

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
  ['aland', ['AX']],
  ['x', []],
  ['\u200c', []],
])('finds %j', (query, found) => {
  expect(codes(searchCountries(query))).toEqual(found);
});

it('has a flag for every country, reads a sheet once, and again after a failure', async () => {
  expect(codes(COUNTRIES)).toEqual(BIRTH_COUNTRY_CODES);
  vi.mocked(readAsset)
    .mockRejectedValueOnce(new Error('unreadable'))
    .mockImplementation(async (letter) =>
      readFileSync(`assets/flags/countries-${String.fromCharCode(letter)}.svg`, 'utf8'),
    );

  expect(await Promise.all(['IR', 'IQ'].map(loadFlag))).toEqual([null, null]);
  const flags = await Promise.all(BIRTH_COUNTRY_CODES.map(loadFlag));
  expect(flags).not.toContain(null);
  expect(await loadFlag('IR')).not.toBe(await loadFlag('IQ'));
  expect(readAsset).toHaveBeenCalledTimes(1 + 25);
});
