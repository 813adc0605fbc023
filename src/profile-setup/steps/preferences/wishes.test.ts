import { expect, test, vi } from 'vitest';

import { inputOf, wishesIn, type Wishes } from './wishes';

vi.mock('../../options', () => ({}));

const FARVARDIN: Wishes = {
  see: ['woman'],
  ageMin: 24,
  ageMax: 34,
  jobs: [],
  months: [1],
  calendar: 'jalali',
  relationships: [],
};

test.each([
  ['jalali', [1]],
  ['gregorian', []],
] as const)('Farvardin, saved from a form in the %s calendar, leaves the months %j', (calendar, months) =>
  expect(inputOf(wishesIn(FARVARDIN, calendar))).toMatchObject({ birthMonths: { calendar, months } }),
);
