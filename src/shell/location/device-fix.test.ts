import { beforeEach, expect, test, vi } from 'vitest';

const phone = vi.hoisted(() => ({ last: null as unknown, current: null as unknown }));
vi.mock('@/platform/location', () => ({
  lastFix: async () => phone.last,
  currentFix: async () => phone.current,
}));

const { deviceFix } = await import('./device-fix');

const at = (accuracy: number | null, lat = 35) => ({ lat, lng: 51, accuracy, at: 0 });
const limits = { maxAge: 1, timeoutMs: 1 };

beforeEach(() => Object.assign(phone, { last: null, current: null }));

test.each([
  ['a precise known position spares the fresh one', at(80), at(5, 36), {}, 80],
  ['a rough one doesn’t', at(500), at(900, 36), {}, 900],
  ['it serves when no fresh one comes', at(500), null, { fallbackAccuracyM: 3000 }, 500],
  ['unless it is too rough', at(5000), null, { fallbackAccuracyM: 3000 }, undefined],
  ['or of unknown accuracy', at(null), null, { fallbackAccuracyM: 3000 }, undefined],
  ['any serves where none is too rough', at(5000), null, {}, 5000],
  ['an accuracy is whole metres', null, at(12.6), {}, 13],
  ['within bounds', null, at(2e5), {}, 100_000],
  ['or unknown', null, at(Infinity), {}, null],
])('%s', async (_, last, current, options, accuracy) => {
  Object.assign(phone, { last, current });
  expect((await deviceFix({ ...limits, ...options }))?.accuracy).toBe(accuracy);
});
