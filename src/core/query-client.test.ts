import { QueryObserver } from '@tanstack/react-query';
import { beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from './query-client';
import { gate } from './test-service';

const queryKey = ['messages', 'of one'];

/** What the service holds when a request arrives; its answers take their time. */
let held: string;
let answers: (() => void)[];
const read = vi.fn(async () => {
  const seen = held;
  const { open, passed } = gate();
  answers.push(open);
  await passed;
  return seen;
});
const query = { queryKey, queryFn: read };
const answerAll = () => answers.splice(0).forEach((answer) => answer());

beforeEach(() => {
  queryClient.clear();
  read.mockClear();
  answers = [];
  held = 'old';
});

test.each([
  ['the first read of a screen', false, true],
  ['a later read of a screen', true, true],
  ['the first read of one who only waits for it', false, false],
  ['a later read of one who only waits for it', true, false],
])('news during %s is not missed', async (_, known, onScreen) => {
  if (known) queryClient.setQueryData(queryKey, 'older', { updatedAt: 1 });
  const stop = onScreen ? new QueryObserver(queryClient, query).subscribe(() => {}) : () => {};
  const waiting = queryClient.fetchQuery(query);
  expect(read).toHaveBeenCalledTimes(1);

  await Promise.resolve();
  held = 'new';
  void queryClient.invalidateQueries({ queryKey: ['messages'] });
  // The same news by another way.
  void queryClient.invalidateQueries({ queryKey });
  expect(read).toHaveBeenCalledTimes(2);

  answerAll();
  await expect(waiting).resolves.toBe('new');
  await vi.waitFor(() => expect(queryClient.isFetching()).toBe(0));
  expect(queryClient.getQueryData(queryKey)).toBe('new');
  stop();
});
