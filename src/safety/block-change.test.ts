import { afterAll, expect, test, vi } from 'vitest';

import { startTestService } from '@/core/test-service';

const service = await startTestService();
afterAll(service.stop);

vi.mock('expo-router', () => ({}));
const { afterBlock, afterUnblock } = await import('./block-change');
const { useJustBlocked } = await import('./just-blocked');

test('whoever is unblocked can be opened again, though the entry has an id of its own', async () => {
  service.answer(({ path }) => ({ status: 200, body: { blocked: path !== '/users/sara/relation' } }));
  afterBlock('sara');
  afterBlock('omid');
  afterUnblock('entry-7');
  await vi.waitFor(() => expect(useJustBlocked.getState()).toEqual(['omid']));
});
