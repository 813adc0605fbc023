import { expect, it } from 'vitest';

import { afterSpotOpen, limitOver, nearbyLimit } from './day-limit';

const resetsAt = '2026-03-10T02:30:00Z';
const AT = Date.parse(resetsAt);

it('is over at its very time, and never without one', () => {
  expect([AT - 1, AT].map((now) => limitOver({ resetsAt }, now))).toEqual([false, true]);
  expect([null, 'soon'].map((time) => limitOver({ resetsAt: time }, AT))).toEqual([false, false]);
});

it('shows a noted limit on the map only until a newer page says otherwise', () => {
  const noted = { resetsAt, at: 10 };
  expect([10, 11, 9].map((at) => nearbyLimit({}, at, noted))).toEqual([noted, null, null]);
});

it('still shows the people that a place gave before the limit', () => {
  const next = (ids: string[]) =>
    afterSpotOpen({ ok: true, value: { opened: false, ids, end: 'daily_limit', resetsAt } }).next;
  expect([next(['a']), next([])]).toEqual(['show', 'limit']);
});
