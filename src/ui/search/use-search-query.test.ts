import { onlineManager } from '@tanstack/react-query';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { NetworkError } from '@/core/errors';

import { createSearch } from './use-search-query';

interface Call {
  query: string;
  signal: AbortSignal;
  answer: (results: string[]) => Promise<void>;
  fail: (error: unknown) => Promise<void>;
}

/** A search box whose requests are answered by the test, in any order. */
function open({ debounceMs = 300, initialQuery = '' } = {}) {
  const calls: Call[] = [];
  const runner = (query: string, signal: AbortSignal) =>
    new Promise<string[]>((resolve, reject) => {
      const settled =
        <T>(settle: (value: T) => void) =>
        (value: T) => {
          settle(value);
          return vi.advanceTimersByTimeAsync(0).then(() => undefined);
        };
      calls.push({ query, signal, answer: settled(resolve), fail: settled(reject) });
    });
  const setup = { runner, debounceMs, inputs: 'fa' };
  const search = createSearch<string>(setup, initialQuery);
  const close = search.subscribe(() => {});
  return {
    search,
    calls,
    close,
    // The request leaves a moment after its search began.
    wait: (ms = 301) => vi.advanceTimersByTimeAsync(ms),
    setLanguage: (inputs: string) => search.configure({ ...setup, inputs }),
    shown: () => {
      const { phase, results } = search.getSnapshot().state;
      return [phase, ...results];
    },
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  onlineManager.setOnline(true);
});
afterEach(() => vi.useRealTimers());

test('one search goes out after the last keystroke, or at once when asked for', async () => {
  const { search, calls, wait } = open();
  for (const query of ['k', 'ko', 'kou', 'kouh']) {
    search.setQuery(query);
    await wait(299);
  }
  expect(calls).toHaveLength(0);
  await wait(2);
  expect(calls.map((call) => call.query)).toEqual(['kouh']);

  search.setQuery('kouhn');
  search.submit();
  await wait(1000);
  expect(calls.map((call) => call.query)).toEqual(['kouh', 'kouhn']);
});

test('an answer that was overtaken changes nothing, and its request is cancelled', async () => {
  const { search, calls, wait, shown } = open();
  search.setQuery('book');
  await wait();
  search.setQuery('books');
  await wait();
  expect(calls[0].signal.aborted).toBe(true);

  await calls[1].answer(['Books']);
  await calls[0].answer(['Bookkeeping']);
  expect(shown()).toEqual(['results', 'Books']);

  search.setQuery('bookshop');
  await wait();
  search.setQuery('books ');
  await wait();
  await calls[3].answer(['Books again']);
  await calls[2].fail(new Error('late'));
  expect(shown()).toEqual(['results', 'Books again']);
});

test.each([
  ['cleared', (search: ReturnType<typeof open>['search']) => search.clear()],
  ['emptied', (search: ReturnType<typeof open>['search']) => search.setQuery('  ')],
])('a box that was %s stays empty when the answer comes', async (_, empty) => {
  const { search, calls, wait, shown } = open({ initialQuery: 'tea' });
  await wait();
  empty(search);
  expect(calls[0].signal.aborted).toBe(true);
  await calls[0].answer(['Tea']);
  await wait();
  expect(shown()).toEqual(['initial']);
  expect(calls).toHaveLength(1);
});

test('an edit that means the same keeps the results and asks nothing', async () => {
  const { search, calls, wait, shown } = open();
  search.setQuery('كتاب');
  await wait();
  await calls[0].answer(['کتاب']);
  search.setQuery('کتابخانه');
  search.setQuery('کتاب ');
  await wait();
  expect(shown()).toEqual(['results', 'کتاب']);
  expect(calls).toHaveLength(1);
});

test('a search that failed without a network runs again when it returns', async () => {
  const { search, calls, wait, shown } = open();
  search.setQuery('tea');
  await wait();
  onlineManager.setOnline(false);
  await calls[0].fail(new NetworkError('timeout'));
  expect(search.getSnapshot().offline).toBe(true);

  onlineManager.setOnline(true);
  await wait(1);
  expect(shown()).toEqual(['loading']);
  await calls[1].fail(new Error('server'));
  expect(search.getSnapshot().offline).toBe(false);

  search.submit();
  await wait(1);
  await calls[2].answer([]);
  expect(shown()).toEqual(['empty']);
});

test('another language asks again, but only for a query', async () => {
  const { search, calls, wait, setLanguage } = open();
  setLanguage('en');
  await wait();
  expect(calls).toHaveLength(0);
  search.setQuery('tea');
  await wait();
  setLanguage('fa');
  await wait(1);
  expect(calls.map((call) => call.signal.aborted)).toEqual([true, false]);
});

test('a search that nobody listens to ends, and goes on with the next listener', async () => {
  const { search, calls, wait, close } = open({ initialQuery: 'tea' });
  await wait();
  close();
  onlineManager.setOnline(false);
  onlineManager.setOnline(true);
  expect(calls[0].signal.aborted).toBe(true);
  await calls[0].fail(new Error('aborted'));
  search.subscribe(() => {});
  await wait();
  expect(calls).toHaveLength(2);
});

test('whatever the order, the box ends with the answer to what it holds', async () => {
  let seed = 7;
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;

  for (let round = 0; round < 300; round++) {
    const { search, calls, wait, close } = open({ debounceMs: [0, 300][random(2)] });
    const steps = [
      () => search.setQuery(['', ' ', 'a', 'A ', 'ab', 'abc'][random(6)]),
      () => search.clear(),
      () => search.submit(),
      () => onlineManager.setOnline(random(2) === 0),
      () => wait(random(400)),
      () => {
        const call = calls[random(calls.length || 1)];
        if (random(3)) return call?.answer([call.query.trim().toLowerCase()]);
        return call?.fail(new NetworkError(random(2) ? 'offline' : 'timeout'));
      },
    ];
    for (let step = 0; step < 25; step++) await steps[random(steps.length)]();

    onlineManager.setOnline(true);
    await wait();
    if (search.getSnapshot().state.phase === 'error') search.submit();
    await wait();
    for (const call of calls) await call.answer([call.query.trim().toLowerCase()]);

    const { state } = search.getSnapshot();
    const query = state.query.trim().toLowerCase();
    expect([state.phase, state.pending, ...state.results]).toEqual(
      query ? ['results', false, query] : ['initial', false],
    );
    close();
  }
});
