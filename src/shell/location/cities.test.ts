import { expect, test } from 'vitest';

import { cityKey, cityMatches } from './cities';

const city = (id: number, name: string, nameEn: string) => ({ id, name, nameEn, province: '' });
const REY = city(1, 'ری', 'Rey');
const SARI = city(2, 'ساری', 'Sari');
const SABZEVAR = city(3, 'سبزوار', 'Sabzevar');
const ALI_ABAD = city(4, 'علی\u200cآباد کتول', 'Aliabad-e Katul');
const REYHAN = city(5, 'ریحان', 'Reyhan');
const all = [SARI, SABZEVAR, REYHAN, REY, ALI_ABAD];

test.each([
  ['علي آباد', 'علی\u200cاباد'],
  ['كَرَج', 'کرج'],
  ['تربت حیدریة', 'تربت\u200cحیدریه'],
  ['Shahr-e Qods (Tehran)', 'shahre qodstehran'],
])('%s is the same place as %s', (one, other) => {
  expect(cityKey(one)).toBe(cityKey(other));
});

test.each([
  ['ری', [REY, REYHAN, SARI]],
  ['رِي', [REY, REYHAN, SARI]],
  ['علي اباد', [ALI_ABAD]],
  [' rey ', [REY, REYHAN]],
  ['aliabad-e', [ALI_ABAD]],
  ['aliabad e', []],
  [' - ', []],
])('%j finds the best first', (text, found) => {
  expect(cityMatches(all, undefined, text)).toEqual(found);
});

test('the answer of the service comes after the own list, each city once, and the limit last', () => {
  const far = city(9, 'ری دیگر', 'Other Rey');
  expect(cityMatches([SARI], [SARI, far, REY], 'ری', 2)).toEqual([REY, far]);
  expect(cityMatches(undefined, [REY], 'ری')).toEqual([REY]);
});
