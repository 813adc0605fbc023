import { beforeEach, expect, test, vi } from 'vitest';

import { devicePrefs } from '@/core/storage';
import { sim } from '@/platform/sim';

import { ask, dismissAsk, usePermissionHost } from './ask';
import { firstStep, preciseStep, SNOOZE_MS } from './rules';

vi.mock('@/platform/open', () => ({ openAppSettings: async () => {} }));

const DAY = 86_400_000;
const now = 100 * DAY;
const usual = { explicit: false, now, askedOnce: false, firstOpen: false };
const fresh = { status: 'undetermined', canAskAgain: true } as const;
const refused = { status: 'denied', canAskAgain: true } as const;
const refusedForGood = { status: 'denied', canAskAgain: false } as const;

test.each([
  ['notifications', fresh, { notNowAt: now - 10 * DAY }, 'later'],
  ['notifications', fresh, { notNowAt: now - SNOOZE_MS }, 'sheet'],
  ['notifications', fresh, { notNowAt: now - DAY, explicit: true }, 'sheet'],
  ['camera', fresh, { notNowAt: now - DAY }, 'sheet'],
  ['notifications', fresh, { askedOnce: true }, 'later'],
  ['notifications', fresh, { askedOnce: true, explicit: true }, 'sheet'],
  ['camera', refusedForGood, { explicit: true }, 'deniedScreen'],
  ['camera', refusedForGood, { firstOpen: true }, 'later'],
  ['microphone', refused, { explicit: true }, 'sheet'],
  ['microphone', refused, {}, 'later'],
  ['microphone', refused, { firstOpen: true }, 'sheet'],
] as const)('%s %j %j: %s', (kind, state, options, step) => {
  expect(firstStep(kind, state, { ...usual, ...options })).toBe(step);
});

test('the precise position is offered once, and whenever the member asks for it', () => {
  const offer = {
    precision: 'approximate',
    wanted: true,
    explicit: false,
    offered: false,
    asked: false,
  } as const;
  expect(preciseStep(offer)).toBe('sheet');
  expect(preciseStep({ ...offer, offered: true })).toBe('none');
  expect(preciseStep({ ...offer, asked: true, explicit: true })).toBe('sheet');
  expect(preciseStep({ ...offer, precision: 'precise', explicit: true })).toBe('none');
});

const pending = () => usePermissionHost.getState().pending;
const shown = (step: string, kind: string) =>
  vi.waitFor(() => expect(pending()).toMatchObject({ step, kind }), { timeout: 2000 });

beforeEach(() => {
  sim.permissions = { camera: { status: 'undetermined' }, microphone: { status: 'undetermined' } };
});

test('two asks wait for each other, and a refusal by the system shows the way to the settings', async () => {
  sim.permissions = { ...sim.permissions, microphone: { status: 'undetermined', answer: 'denied' } };
  const microphone = ask('microphone', { explicit: true });
  const camera = ask('camera', { explicit: true });

  await shown('sheet', 'microphone');
  pending()!.resolve('granted');
  await shown('denied', 'microphone');
  pending()!.resolve('denied');
  expect(await microphone).toBe('denied');

  await shown('sheet', 'camera');
  pending()!.resolve('granted');
  expect(await camera).toBe('granted');
});

test('a withdrawn ask leaves no trace', async () => {
  const asked = ask('camera', { once: 'home' });
  await shown('sheet', 'camera');
  expect(dismissAsk('microphone')).toBe(false);
  expect(dismissAsk('camera')).toBe(true);
  expect(await asked).toBe('later');
  expect(devicePrefs.getBoolean('perm.once.camera.home')).toBeUndefined();
  expect(devicePrefs.getNumber('perm.notNow.camera')).toBeUndefined();
});
