import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { useSession } from '@/core/session';
import { gate } from '@/core/test-service';
import { loadPushService } from '@/platform/push';
import { sim } from '@/platform/sim';

import { keepRegistered } from './registration';

/** Requests as "POST token with access-token". */
let sent: string[];
let accepted: boolean;
let fetchToken: () => Promise<string>;
let stop = () => {};

const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
const signIn = (accessToken: string) =>
  useSession.getState().signIn({ accessToken, refreshToken: 'refresh', expiresInSec: 900 });

async function start() {
  await signIn('ana');
  ({ stop } = keepRegistered({ ...(await loadPushService()), token: () => fetchToken() }));
  await pass();
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.stubGlobal('fetch', async (url: string, { method, body, headers }: RequestInit) => {
    const bearer = new Headers(headers).get('authorization')?.replace('Bearer ', '');
    if (url.endsWith('/push/expo')) sent.push(`${method} ${JSON.parse(String(body)).token} with ${bearer}`);
    return { status: 200, text: async () => JSON.stringify({ ok: accepted }) };
  });
  sent = [];
  accepted = true;
  fetchToken = async () => sim.pushToken ?? '';
  Object.assign(sim, {
    phase: 'active',
    pushToken: 'one',
    permissions: { notifications: { status: 'granted' } },
  });
});

afterEach(() => {
  stop();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a refusal is tried again six times, ever later, with one warning; coming back starts anew', async () => {
  accepted = false;
  await start();
  for (const wait of [5_000, 10_000, 20_000, 40_000, 80_000, 160_000]) {
    sent = [];
    await pass(wait - 1);
    expect(sent).toHaveLength(0);
    await pass(1);
    expect(sent).toHaveLength(1);
  }
  await pass(3_600_000);
  expect(sent).toHaveLength(1);
  expect(console.warn).toHaveBeenCalledOnce();

  sim.phase = 'background';
  sim.phase = 'active';
  await pass(5_000);
  expect(sent).toHaveLength(3);
});

test('a new push token and a new access token are told, and log out takes the token back in time', async () => {
  await start();
  sim.pushToken = 'two';
  await pass();
  useSession.setState({ accessToken: 'renewed' });
  await pass();
  await useSession.getState().signOut();
  await pass();
  expect(sent).toEqual([
    'POST one with ana',
    'POST two with ana',
    'POST two with renewed',
    'DELETE two with renewed',
  ]);
});

test('a token that comes after log out is registered only for the next member', async () => {
  await start();
  const late = gate<string>();
  fetchToken = () => late.passed;
  sim.pushToken = 'two';
  await pass();
  await useSession.getState().signOut();
  await signIn('ben');
  late.open('two');
  await pass();
  expect(sent).toEqual(['POST one with ana', 'DELETE one with ana', 'POST two with ben']);
});

test('a token that never comes is given up and asked for again; without the permission none is', async () => {
  const hanging = vi.fn(() => new Promise<string>(() => {}));
  fetchToken = hanging;
  await start();
  await pass(20_000);
  expect(hanging).toHaveBeenCalledTimes(2);
  sim.permissions = { notifications: { status: 'denied' } };
  await pass(3_600_000);
  expect(hanging).toHaveBeenCalledTimes(2);
});
