import { QueryObserver } from '@tanstack/react-query';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';

import type { History } from '@/core/chat/history';
import { gate, startTestService } from '@/core/test-service';
import type { ServerEvents } from '@/core/wire/realtime';

import { message } from './test-messages';

const service = await startTestService();
afterAll(service.stop);
const { allFallBehind, editHistory, upsertMessage } = await import('@/core/chat/history-cache');
const { threadsQuery } = await import('@/core/chat/chat-api');
const { queryClient } = await import('@/core/query-client');
const { effectsOf } = await import('@/core/realtime-effects');
const { createRereader, extendHistory, historyQuery } = await import('./history-query');

const PAGE = 10;
const WARM = { userId: 'me', reaction: 'warm' };
const range = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i);

let stored = 0;
let reactedTo: number | undefined;
/** Messages that have been deleted: pages are counted with them, and come without. */
let deleted: number[] = [];
/** A gateway answers in the service's place. */
let broken = false;
/** Holds answers back after they were made. */
let delay: Promise<void> | undefined;

service.answer(async ({ path }) => {
  if (broken) return { status: 502, body: 'Bad gateway' };
  const asked = new URL(path, service.url).searchParams;
  const [cursor, around, after] = ['cursor', 'around', 'after'].map((name) => asked.get(name)?.slice(1));
  const to = Math.min(stored, cursor ? +cursor : around ? +around + 5 : after ? +after + 1 + PAGE : stored);
  const from = after ? +after + 1 : Math.max(0, to - PAGE);
  const body = {
    items: range(from, to)
      .filter((n) => !deleted.includes(n))
      .map((n) => message(n, n === reactedTo ? { reactions: [WARM] } : {})),
    nextCursor: from ? `m${from}` : null,
    newerCursor: !cursor && to < stored ? `m${to - 1}` : undefined,
  };
  await delay;
  return { status: 200, body };
});

const live = historyQuery('t');
const held = ({ queryKey } = live) => queryClient.getQueryData<History>(queryKey)!;
const numbers = (query = live) => held(query).messages.map(({ id }) => Number(id.slice(1)));

function hear<Event extends keyof ServerEvents>(event: Event, payload: ServerEvents[Event]) {
  editHistory(...effectsOf(event, payload).history!);
}

beforeEach(() => {
  queryClient.clear();
  service.arrivals.length = 0;
  stored = 100;
  reactedTo = delay = undefined;
  broken = false;
  deleted = [];
});

test('a page without messages is followed, on both sides', async () => {
  deleted = [...range(40, 50), ...range(60, 80)];
  const around = { ...historyQuery('t', { messageId: 'm55', token: 'x' }), gcTime: Infinity };
  await queryClient.fetchQuery(around);
  await extendHistory('t', around.queryKey, 'older');
  await extendHistory('t', around.queryKey, 'newer');
  expect(numbers(around)).toEqual([...range(30, 40), ...range(50, 60), ...range(80, 90)]);
});

test('a history that could not catch up stays behind, whatever comes meanwhile, until it is read again', async () => {
  await queryClient.fetchQuery(live);
  allFallBehind();
  stored = 105;
  broken = true;
  hear('message', message(stored - 1));
  await expect(queryClient.fetchQuery({ ...live, retry: false })).rejects.toThrow();
  expect(held(live).behind).toEqual({ after: 'm99' });

  broken = false;
  await queryClient.fetchQuery(live);
  expect(numbers()).toEqual(range(90, 105));
  expect(held(live).behind).toBeNull();
});

test('after an absence it reads back to what it holds, past a message that came singly, and no further', async () => {
  await queryClient.fetchQuery(live);
  for (let page = 0; page < 5; page++) await extendHistory('t', live.queryKey, 'older');
  stored = 125;
  hear('message', message(124));
  service.arrivals.length = 0;

  await queryClient.fetchQuery(live);
  expect(numbers()).toEqual(range(40, 125));
  expect(service.arrivals).toHaveLength(3);

  await extendHistory('t', live.queryKey, 'older');
  await queryClient.fetchQuery(live);
  expect(numbers()).toEqual(range(30, 125));
  expect(service.arrivals).toHaveLength(5);
});

test('a reaction that was missed further back is read once its message is in sight', async () => {
  await queryClient.fetchQuery(live);
  for (let page = 0; page < 5; page++) await extendHistory('t', live.queryKey, 'older');
  const before = held().messages;
  reactedTo = 50;
  await queryClient.fetchQuery(live);
  service.arrivals.length = 0;

  const see = createRereader('t', live.queryKey);
  await see(['m99', 'm90']);
  await Promise.all([see(['m51', 'm50']), see(['m50', 'm49'])]);
  await see(['m49', 'm48']);
  expect(service.arrivals).toHaveLength(1);
  expect(held().messages.filter((m, i) => m !== before[i])).toMatchObject([{ id: 'm50', reactions: [WARM] }]);
});

test.each(['first', 'later'])('what happens during the %s read is not undone by its answer', async (read) => {
  if (read === 'later') await queryClient.fetchQuery(live);
  service.arrivals.length = 0;
  const slow = gate();
  delay = slow.passed;
  const reading = queryClient.fetchQuery(live);
  await vi.waitFor(() => expect(service.arrivals).toHaveLength(1));

  hear('message', message(100));
  hear('reaction', { threadId: 't', messageId: 'm95', userId: 'me', reaction: 'warm' });
  slow.open();
  await reading;
  expect(numbers()).toEqual(range(90, 101));
  expect(held().messages[5].reactions).toEqual([WARM]);
});

test.each([
  ['a conversation', live],
  ['the list of conversations', threadsQuery],
])('%s that is left during its first read is there on the way back', async (_, query) => {
  const slow = gate();
  delay = slow.passed;
  const leave = new QueryObserver(queryClient, query as typeof live).subscribe(() => {});
  await vi.waitFor(() => expect(service.arrivals).toHaveLength(1));
  leave();
  slow.open();
  await vi.waitFor(() => expect(queryClient.getQueryData(query.queryKey)).toBeDefined());
});

test('a late answer to a send takes its place in time and keeps receipt and reaction', async () => {
  await queryClient.fetchQuery(live);
  const own = message(100, { authorId: 'me', clientId: 'c1' });
  hear('read', { threadId: 't', readThroughMessageId: own.id });
  hear('message', message(101));
  upsertMessage(own);
  hear('reaction', { threadId: 't', messageId: own.id, userId: 'peer', reaction: 'laugh' });
  upsertMessage(own);

  expect(numbers()).toEqual(range(90, 102));
  expect(held().messages.at(-2)).toMatchObject({ status: 'read', reactions: [{ reaction: 'laugh' }] });
});

test('a stretch around an old message takes new ones only once it has reached them', async () => {
  const around = { ...historyQuery('t', { messageId: 'm80', token: 'x' }), gcTime: Infinity };
  await queryClient.fetchQuery(around);
  hear('message', message(stored++));
  expect(numbers(around)).toEqual(range(75, 85));

  await extendHistory('t', around.queryKey, 'newer');
  await extendHistory('t', around.queryKey, 'newer');
  hear('message', message(stored++));
  expect(numbers(around)).toEqual(range(75, 102));
});
