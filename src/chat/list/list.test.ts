import { expect, test } from 'vitest';

import type { Thread } from '@/core/wire/chat';

import { openedDuring, returningAt } from './returning';
import { NO_ARRIVALS, sectionsOf, withAnswer } from './sections';

const thread = (id: string, facts: object = {}) => ({ id, yourMove: false, ...facts }) as Thread;
const at = (day: number, hour: number, minute = 0) => new Date(2025, 2, day, hour, minute).getTime();

test.each([
  [[thread('a')], 'l-move replied l-others a'],
  [[thread('a', { yourMove: true })], 'l-move a'],
  [[thread('a'), thread('b', { yourMove: true }), thread('c')], 'l-move b l-others a c'],
])('sections %#', (threads, keys) => {
  expect(sectionsOf(threads).map(({ key }) => key)).toEqual(keys.split(' '));
});

test('only a conversation that comes after the first answer rises, and only once', () => {
  const [a, b] = [thread('a'), thread('b')];
  const second = withAnswer(withAnswer(NO_ARRIVALS, [a]), [b, a]);
  expect(second).toMatchObject({ fresh: ['b'], raised: ['b'] });
  expect(withAnswer(second, [a, b])).toMatchObject({ fresh: [], raised: ['b'] });
});

test('after six hours the member hears who opened a conversation last', () => {
  expect(returningAt(at(10, 1), at(10, 7) - 1)).toBeNull();
  expect(returningAt(at(10, 1), at(10, 7))?.sinceYesterday).toBe(false);
  const absence = returningAt(at(9, 23), at(10, 5, 30))!;
  expect(absence.sinceYesterday).toBe(true);

  const wrote = (id: string, kind: string, time: number) =>
    thread(id, { line: { kind }, lastMessageAt: new Date(time).toISOString() });
  const before = wrote('before', 'opened', at(9, 22));
  const threads = [
    wrote('early', 'opened', at(10, 1)),
    wrote('late', 'opened', at(10, 2)),
    wrote('reply', 'text', at(10, 3)),
  ];
  expect(openedDuring(absence, [before, ...threads])?.id).toBe('late');
  expect(openedDuring(absence, [before])).toBeUndefined();
});
