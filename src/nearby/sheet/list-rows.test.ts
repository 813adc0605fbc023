import { expect, it } from 'vitest';

import type { DistanceBand } from '@/core/wire/common';
import type { NearbyBand, NearbyPerson } from '@/core/wire/nearby';

import { listRows } from './list-rows';

const band = (name: DistanceBand, people: string): NearbyBand => ({
  band: name,
  people: [...people].map((id) => ({ id }) as NearbyPerson),
});
const BANDS = [band('lt2', ''), band('lt5', 'ab'), band('same_city', 'c')];

/** As "lt5 a0 b1 same_city c2". */
const rows = (bands: NearbyBand[], expanded: boolean, manual: boolean) =>
  listRows(bands, { expanded, manual })
    .map((row) => {
      if (row.kind === 'person') return row.person.id + row.index;
      return row.kind === 'band' ? row.band : row.kind;
    })
    .join(' ');

it.each([
  ['lowered', BANDS, false, false, 'lt5 a0'],
  ['raised', BANDS, true, false, 'lt5 a0 b1 same_city c2'],
  ['lowered in a city set by hand', BANDS, false, true, 'lt5 a0 denied'],
  ['raised in a city set by hand', BANDS, true, true, 'lt5 a0 denied b1 same_city c2'],
  ['after everybody was blocked', [band('lt2', '')], false, true, 'nobody denied'],
])('%s, the list has the right rows', (_, bands, expanded, manual, expected) => {
  expect(rows(bands, expanded, manual)).toBe(expected);
});
