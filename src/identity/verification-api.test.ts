import { afterAll, beforeEach, expect, test } from 'vitest';

import { startTestService } from '@/core/test-service';

const service = await startTestService();
afterAll(service.stop);

const { queryClient } = await import('@/core/query-client');
const { keys } = await import('@/core/query-keys');
const { escalate } = await import('./verification-api');

const cached = () => queryClient.getQueryData(keys.verification.status);

beforeEach(() => queryClient.clear());

test('an answer reaches the status and the own profile, and a read that began before it is dropped', async () => {
  let answerRead = (_: object) => {};
  queryClient.setQueryData(keys.me, { pets: ['cat'], verification: { state: 'rejected_2' } });
  queryClient.setQueryData(keys.verification.status, { state: 'rejected_2' });
  const read = queryClient.prefetchQuery({
    queryKey: keys.verification.status,
    queryFn: () => new Promise((resolve) => (answerRead = resolve)),
    staleTime: 0,
  });
  service.answer(() => ({ status: 200, body: { state: 'human_review' } }));
  await escalate();
  answerRead({ state: 'rejected_2' });
  await read;
  expect(cached()).toEqual({ state: 'human_review' });
  expect(queryClient.getQueryData(keys.me)).toEqual({
    pets: ['cat'],
    verification: { state: 'human_review' },
  });
});

test.each([
  ['v1', 'pending'],
  ['v2', 'verified'],
])(
  'with the decision on %s known, the late answer to v2 leaves the state %s',
  async (verificationId, state) => {
    queryClient.setQueryData(keys.verification.status, { state: 'verified', verificationId });
    service.answer(() => ({ status: 200, body: { state: 'pending', verificationId: 'v2' } }));
    await escalate();
    expect(cached()).toMatchObject({ state });
  },
);

test.each([
  ['stays until then', undefined, 'pending'],
  ['has given way to a new one meanwhile', { state: 'rejected_2' }, 'rejected_2'],
])('a selfie is retaken under the same id, and the old refusal %s', async (_, decision, state) => {
  const refused = { state: 'rejected_1', verificationId: 'v1' };
  queryClient.setQueryData(keys.verification.status, refused);
  service.answer(() => {
    if (decision) queryClient.setQueryData(keys.verification.status, { ...refused, ...decision });
    return { status: 200, body: { state: 'pending', verificationId: 'v1' } };
  });
  await escalate();
  expect(cached()).toMatchObject({ state });
});
