import { onlineManager, QueryObserver } from '@tanstack/react-query';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';

import { startTestService, type Reply } from '@/core/test-service';

const service = await startTestService();
afterAll(() => service.stop());

const { memberLeft } = await import('@/core/member');
const { privacyQuery } = await import('@/core/privacy-query');
const { queryClient } = await import('@/core/query-client');
const { keys } = await import('@/core/query-keys');
const { writePrivacy } = await import('./switch-writers');

const SAVED = { incognito: false, readReceipts: true };
const shown = () => queryClient.getQueryData<typeof SAVED>(keys.settings.privacy);
const waiting: ((reply: Reply) => void)[] = [];

/** Lets the one write that has arrived through, or fails it. */
async function answer(ok: boolean) {
  await vi.waitFor(() => expect(waiting).toHaveLength(1));
  const body = { ...SAVED, ...(service.arrivals.at(-1)?.body as object) };
  waiting.pop()?.(ok ? { status: 200, body } : { status: 500 });
}

const tap = (name: keyof typeof SAVED, value: boolean) => writePrivacy({ name, value }).catch(() => 'failed');

beforeEach(() => {
  service.answer(() => new Promise((reply) => waiting.push(reply)));
  queryClient.mount();
  queryClient.setQueryData(keys.settings.privacy, SAVED);
});

test.each([
  [true, true, false],
  [true, false, true],
  [false, true, false],
  [false, false, false],
])('on (saved: %s) and off again (saved: %s) ends where the service has it', async (first, second, end) => {
  const taps = [tap('incognito', true), tap('incognito', false)];
  await answer(first);
  await taps[0];
  expect(shown()?.incognito).toBe(false);
  await answer(second);
  await taps[1];
  expect(shown()?.incognito).toBe(end);
});

test('a failure puts back its own switch only', async () => {
  const taps = [tap('incognito', true), tap('readReceipts', false)];
  await answer(false);
  expect(await taps[0]).toBe('failed');
  expect(shown()).toEqual({ incognito: false, readReceipts: false });
  await answer(true);
  await taps[1];
});

test('a switch whose answer was lost ends where the service has it', async () => {
  let saved = SAVED;
  const queryFn = async () => saved;
  const screen = new QueryObserver(queryClient, { queryKey: keys.settings.privacy, queryFn, staleTime: 1e6 });
  const stop = screen.subscribe(() => {});
  const tapped = tap('incognito', true);
  saved = { ...SAVED, incognito: true };
  await answer(false);
  expect(await tapped).toBe('failed');
  await vi.waitFor(() => expect(shown()).toEqual(saved));
  stop();
});

test('a refresh while the write is on its way leaves the switch where it is', async () => {
  const tapped = tap('incognito', true);
  await vi.waitFor(() => expect(waiting).toHaveLength(1));
  const refreshed = queryClient.fetchQuery({ ...privacyQuery, staleTime: 0 });
  await new Promise((later) => setTimeout(later, 50));
  expect(service.arrivals.at(-1)?.method).toBe('PATCH');
  await answer(true);
  await tapped;
  service.answer(() => ({ status: 200, body: { ...SAVED, incognito: true } }));
  await refreshed.catch(() => {});
  expect(shown()?.incognito).toBe(true);
});

test('offline the switch moves, and its write waits for the connection', async () => {
  onlineManager.setOnline(false);
  const tapped = tap('incognito', true);
  await vi.waitFor(() => expect(queryClient.getMutationCache().getAll().at(-1)?.state.isPaused).toBe(true));
  expect(shown()?.incognito).toBe(true);
  onlineManager.setOnline(true);
  await answer(true);
  expect(await tapped).toBeUndefined();
});

test('an answer that comes after the member has left is not kept for the next', async () => {
  const tapped = tap('incognito', true);
  await vi.waitFor(() => expect(waiting).toHaveLength(1));
  memberLeft();
  queryClient.removeQueries();
  await answer(true);
  await tapped;
  expect(shown()).toBeUndefined();
});
