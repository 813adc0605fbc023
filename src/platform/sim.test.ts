import { beforeEach, expect, test, vi } from 'vitest';

beforeEach(() => {
  vi.resetModules();
  globalThis.quorelSim = undefined;
});

test('answers set before the app starts and while it runs both count', async () => {
  globalThis.quorelSim = { phase: 'background' };
  const { appPhase, onAppPhase } = await import('./lifecycle');
  expect(appPhase()).toBe('background');

  const phases: string[] = [];
  const end = onAppPhase((phase) => phases.push(phase));
  globalThis.quorelSim.phase = 'background';
  globalThis.quorelSim = { phase: 'inactive' };
  delete globalThis.quorelSim.phase;
  end();
  globalThis.quorelSim.phase = 'background';
  expect(phases).toEqual(['inactive', 'active']);
});

test.each([
  ['first prompt', { status: 'undetermined' }, { granted: true, precise: true }],
  ['refusal', { status: 'undetermined', answer: 'denied' }, { granted: false, canAskAgain: true }],
  ['refused for good', { status: 'denied', canAskAgain: false }, { granted: false }],
  ['second thoughts', { status: 'denied' }, { granted: true }],
  ['rough position', { status: 'undetermined', precise: false }, { granted: true, precise: false }],
  ['made precise', { status: 'granted', precise: false }, { granted: true, precise: true }],
] as const)('a simulated permission: %s', async (_case, before, after) => {
  globalThis.quorelSim = { permissions: { location: before } };
  const { readPermission, requestPermission } = await import('./permissions');
  expect(await requestPermission('location')).toMatchObject(after);
  expect(await readPermission('location')).toMatchObject(after);
});
