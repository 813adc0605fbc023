import { expect, test } from 'vitest';

import type { GameView } from '@/core/wire/games';

import { inviteState, truthsOf } from './game-rules';
import { xoStroke } from './kinds/xo-geometry';
import { createMoveIds } from './move-ids';
import { faIs } from './wording';

const NOW = '2027-01-01T12:00:00Z';

test.each([
  [{ status: 'invited' }, {}, 'pending'],
  [{ status: 'invited', invitedByMe: false, expiresAt: 'soon' }, {}, 'received'],
  [{ status: 'invited', expiresAt: NOW }, { closed: true }, 'expired'],
  [{ status: 'invited' }, { closed: true }, 'unavailable'],
  [{ status: 'declined' }, {}, 'declined'],
  [{ status: 'declined', invitedByMe: false }, {}, 'gone'],
  [{ status: 'active', expiresAt: NOW }, {}, 'accepted'],
  [{ status: 'active' }, { opened: true }, 'game'],
  [{ status: 'active', invitedByMe: false }, {}, 'game'],
  [{ status: 'active', kind: 'playlist' }, {}, 'game'],
  [{ status: 'done' }, {}, 'game'],
])('%j with %j is shown as %s', (fields, around, state) => {
  const game = { kind: 'xo', invitedByMe: true, ...fields } as GameView;
  expect(inviteState(game, { opened: false, closed: false, now: Date.parse(NOW), ...around })).toBe(state);
});

test('only the same move, made again in the same round before it is known to have arrived, keeps its id', () => {
  const ids = createMoveIds();
  const spin = { type: 'bottle', action: 'spin' } as const;
  const answer = { type: 'bottle', action: 'answer', answer: 'No' } as const;
  const given = [ids.idFor(spin, 0)];
  expect(ids.idFor(spin, 0)).toBe(given[0]);
  given.push(ids.idFor(spin, 1), ids.idFor(answer, 2), ids.idFor({ ...answer, confirmTone: true }, 2));
  ids.arrived();
  given.push(ids.idFor({ ...answer, confirmTone: true }, 2));
  expect(new Set(given).size).toBe(5);
});

test('the winning stroke follows the cells in both directions', () => {
  expect(xoStroke([2, 0, 1], false)).toEqual({ x1: 17, y1: 35, x2: 209, y2: 35 });
  expect(xoStroke([0, 3, 6], true)).toEqual({ x1: 191, y1: 17, x2: 191, y2: 209 });
  expect(xoStroke([0, 1], false)).toBeNull();
});

test.each([
  ['سارا', 'ساراست'],
  [' مینو ', 'مینوست'],
  ['ترانه', 'ترانه\u200cست'],
  ['امیر', 'امیره'],
  ['  ', ''],
])('"%s is" in spoken Persian', (name, joined) => expect(faIs(name)).toBe(joined));

test.each([
  [[' a', 'b', 'c '], 0, ' so ', { lines: ['a', 'b', 'c'], lie: 0, why: 'so' }],
  [['a', 'a ', 'c'], 0, 'so', null],
  [['a', ' ', 'c'], 0, 'so', null],
  [['a', 'b', 'c'], null, 'so', null],
  [['a', 'b', 'c'], 0, ' ', null],
])('two truths %j, lie %s, because "%s"', (lines, lie, why, truths) => {
  expect(truthsOf(lines, lie, why)).toEqual(truths);
});
