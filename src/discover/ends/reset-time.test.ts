import { expect, it } from 'vitest';

import { resetWhen } from './reset-time';

/** 10:00 in Tehran. */
const NOW = Date.parse('2026-03-10T06:30:00Z');

it.each([
  ['2026-03-10T08:30:00Z', 'today 12 pm'],
  ['2026-03-10T13:29:00Z', 'today 4:59 pm'],
  ['2026-03-10T13:30:00Z', 'today 5 pm'],
  ['2026-03-10T20:30:00Z', 'tomorrow 12 am'],
  ['2026-03-10T23:35:00Z', 'tomorrow 3:05 am'],
  ['2026-03-11T20:30:00Z', null],
  ['2026-03-10T06:30:00Z', null],
  ['soon', null],
])('says %s as %s', (resetsAt, said) => {
  const reset = resetWhen(resetsAt, NOW, 'en');
  expect(reset && `${reset.day} ${reset.clock}`).toBe(said);
});
