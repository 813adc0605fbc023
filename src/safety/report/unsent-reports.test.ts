import { afterAll, expect, test, vi } from 'vitest';

import { startTestService } from '@/core/test-service';

const service = await startTestService();
afterAll(service.stop);

vi.mock('expo-router', () => ({}));
const { queryClient } = await import('@/core/query-client');
const { useSession } = await import('@/core/session');
const { anyUnsent, deliverReports, keepReport } = await import('./unsent-reports');

const request = { reason: 'money', attachConversation: false } as const;
const toReport = () => service.to('/users/p1/report');

test('a report that waits for its next try goes before the tokens do, and only once', async () => {
  let up = false;
  service.answer(({ path }) => {
    if (path !== '/users/p1/report') return { status: 200, body: {} };
    return up ? { status: 200, body: { blocked: false, slaHours: 72 } } : { status: 503 };
  });
  await useSession.getState().signIn({ accessToken: 'mine', refreshToken: 'r', expiresInSec: 900 });
  keepReport({ id: 'r1', personId: 'p1', request });
  const stop = deliverReports({ onArrived: vi.fn(), onRefused: vi.fn() });
  await vi.waitFor(() => expect(queryClient.getMutationCache().getAll()[0].state.failureCount).toBe(1));

  up = true;
  await useSession.getState().signOut();
  expect(toReport().map(({ headers }) => headers.authorization)).toEqual(['Bearer mine', 'Bearer mine']);
  expect(anyUnsent()).toBe(false);
  stop();
});
