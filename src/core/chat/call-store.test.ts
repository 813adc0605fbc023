import { afterAll, beforeEach, expect, test, vi } from 'vitest';

import type { Call, CallState } from '../wire/calls';
import { startTestService } from '../test-service';

vi.mock('expo-router', () => ({ router: { push: vi.fn() } }));
const service = await startTestService();
afterAll(() => service.stop());
const { memberLeft } = await import('../member');
const { queryClient } = await import('../query-client');
const { askForCall, currentCallQuery, hearOfCall, joinCall, knownCall, storeCall, useCallStore } =
  await import('./call-store');

const call = (id: string, state: CallState, direction: Call['direction'] = 'incoming') =>
  ({ id, threadId: 't', state, direction }) as Call;
/** As the live connection does it. */
function hear(told: Call) {
  storeCall(told);
  hearOfCall(told.id);
}

beforeEach(() => {
  memberLeft();
  queryClient.clear();
});

test.each([
  ['rings', () => hear(call('old', 'ringing'))],
  ['was accepted', () => joinCall('old')],
])('late news that an ended call %s does not end the one that runs', (_, late) => {
  hear(call('old', 'ended'));
  storeCall(call('new', 'active'));
  joinCall('new');
  late();
  expect(knownCall('new')?.state).toBe('active');
  expect(useCallStore.getState()).toMatchObject({ current: 'new', joined: 'new' });
});

test.each([
  ['an event tells of it', async (own: Call) => hear(own)],
  [
    'the running call is read',
    async (own: Call) => {
      service.answer(() => ({ status: 200, body: own }));
      await queryClient.fetchQuery(currentCallQuery);
    },
  ],
])('a call that was asked for is joined without its answer, once %s', async (_, hearOf) => {
  askForCall('t');
  await hearOf(call('mine', 'active', 'outgoing'));
  expect(useCallStore.getState().joined).toBe('mine');
  // Only that one: the next may be placed on the member's other phone.
  await hearOf(call('other', 'ringing', 'outgoing'));
  expect(useCallStore.getState().joined).toBe('mine');
});
