import { onlineManager } from '@tanstack/react-query';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';

import { startTestService } from '@/core/test-service';

const service = await startTestService();
afterAll(service.stop);

const { queryClient } = await import('@/core/query-client');
const { markHint, seenHints } = await import('./hints');

beforeEach(() => {
  queryClient.clear();
  onlineManager.setOnline(true);
});

test('a mark before the list was ever read loses neither the other hints nor itself', async () => {
  service.answer(() => ({ status: 200, body: { seen: ['earlier'] } }));
  markHint('now');
  expect(await seenHints()).toContain('earlier');
  await vi.waitFor(async () => expect(await seenHints()).toEqual(['earlier', 'now']));
  expect(service.to('/me/hints/now')).toHaveLength(1);
});

test.each([true, false])(
  'a list that cannot be read counts as empty at once (online: %s)',
  async (online) => {
    service.answer(() => ({ status: 500 }));
    onlineManager.setOnline(online);
    expect(await seenHints()).toEqual([]);
  },
);
