import { expect, it } from 'vitest';

import { cardsOf } from '@/core/deck/test-deck';
import { edgesOf, placeOf, rowAt, rowFor, rowsOf, stopsOf, targetAt, type Spot } from './feed-rows';

const cards = cardsOf('ab');
const extra = (key: string, after: number) => ({ key, after, node: null });

it('places extras by their person, and none that has dropped out or is not reached', () => {
  const rows = rowsOf(cards, [extra('gone', -2), extra('head', -1), extra('mid', 0), extra('far', 2)]);
  expect(rows.map((row) => placeOf(row, 2))).toEqual([
    { index: 0, row: 'extra', extra: 'head' },
    { index: 0, row: 'card' },
    { index: 1, row: 'extra', extra: 'mid' },
    { index: 1, row: 'card' },
    { index: 1, row: 'end' },
  ]);
});

it('stops in small steps inside a tall card, and never on an extra that draws nothing', () => {
  const edges = edgesOf(rowsOf(cards, [extra('empty', 0)]), { a: 514, 'extra-empty': 0 }, 500);
  expect(stopsOf(edges, 500)).toEqual([0, 6, 12, 14, 514, 1014]);
  expect([513, 514, 9_999].map((y) => rowAt(edges, y))).toEqual([0, 2, 3]);
});

it('lets the bar act from an extra only on the person above the about card', () => {
  const extras = [extra('said', 0), extra('about', 0)];
  const targets = rowsOf(cards, extras).map((row) => targetAt(placeOf(row, 2), cards, extras)?.id);
  expect(targets).toEqual(['a', undefined, 'a', 'b', undefined]);
});

it.each<[Spot, number, string]>([
  [{ key: 'b', row: 0 }, 300, 'b'],
  [{ key: 'gone', row: 2 }, 300, 'b'],
  [{ person: 1 }, 300, 'b'],
  [{ person: 0, orHead: true }, 300, 'extra-head'],
  [{ person: 0, orHead: true }, 0, 'a'],
  [{ person: 2 }, 0, 'a'],
])('finds %j, behind an extra of height %i, in the row %s', (spot, height, key) => {
  const rows = rowsOf(cards, [extra('head', -1)]);
  expect(rows[rowFor(spot, rows, edgesOf(rows, { 'extra-head': height }, 500))].key).toBe(key);
});
