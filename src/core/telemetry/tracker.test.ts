import { expect, test, vi } from 'vitest';

import { gate } from '../test-service';
import { createTracker, type UsageEvent } from './tracker';

const sent: string[][] = [];
const names = (events: UsageEvent[]) => events.map(({ name }) => name);

function setUp(send = async (): Promise<unknown> => null) {
  sent.length = 0;
  const tracker = createTracker({
    send: (events) => {
      sent.push(names(events));
      return send();
    },
  });
  const record = (from: number, to: number) => {
    for (let i = from; i < to; i++) tracker.track(`e${i}`);
  };
  return { tracker, record };
}

test('the twentieth event sends them all', () => {
  const { record } = setUp();
  record(0, 19);
  expect(sent).toEqual([]);
  record(19, 20);
  expect(sent[0]).toHaveLength(20);
});

test('batches follow one another, in order, also after a failure', async () => {
  const first = gate();
  const { tracker, record } = setUp(() =>
    sent.length === 1 ? first.passed : Promise.reject(new Error('500')),
  );
  record(0, 90);
  expect(sent.map((batch) => batch.length)).toEqual([20]);
  first.open();
  await tracker.flush();
  expect(sent.map((batch) => batch.length)).toEqual([20, 50, 20]);
  expect(sent.flat()).toEqual(Array.from({ length: 90 }, (_, i) => `e${i}`));
});

test('a queue that cannot be sent keeps the newest two hundred', async () => {
  const stuck = gate();
  const { tracker, record } = setUp(() => stuck.passed);
  record(0, 270);
  stuck.open();
  await tracker.flush();
  expect(sent.flat()).toHaveLength(220);
  expect(sent[1][0]).toBe('e70');
});

test('events carry their time and only the properties they have', async () => {
  vi.useFakeTimers({ now: new Date('2025-03-21T08:30:00.5Z') });
  const send = vi.fn(async (_: UsageEvent[]) => null);
  const tracker = createTracker({ send });
  tracker.track('plain', { nothing: undefined });
  tracker.track('ui_tap');
  tracker.track('full', { n: 0, nothing: undefined });
  tracker.drop('ui_tap');
  await tracker.flush();
  const at = '2025-03-21T08:30:00.500Z';
  expect(send.mock.calls[0][0]).toEqual([
    { name: 'plain', at },
    { name: 'full', at, props: { n: 0 } },
  ]);
  expect(send.mock.calls[0][0][0]).not.toHaveProperty('props');
  vi.useRealTimers();
});
