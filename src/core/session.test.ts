import { QueryObserver } from '@tanstack/react-query';
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';

import { gate, startTestService, type Reply } from './test-service';

const service = await startTestService();
afterAll(() => service.stop());

const SECRET = 'quorel.refreshToken';
const tokens = (name: string) => ({
  accessToken: `access-${name}`,
  refreshToken: `refresh-${name}`,
  expiresInSec: 60,
});

/** The app as it starts: nothing in memory; the phone's stores keep what was there. */
async function start() {
  vi.resetModules();
  vi.stubGlobal('localStorage', disk);
  const [session, secrets, storage, auth, outbox, cache, member, lock, prefs] = await Promise.all([
    import('./session'),
    import('@/platform/storage/secure-store'),
    import('./storage'),
    import('./auth'),
    import('./chat/outbox'),
    import('./query-client'),
    import('./member'),
    import('./quick-sign-in'),
    import('./prefs'),
  ]);
  const state = () => session.useSession.getState();
  return {
    ...session,
    ...secrets,
    ...storage,
    ...auth,
    ...outbox,
    ...cache,
    ...member,
    ...lock,
    ...prefs,
    state,
  };
}

let disk: object;

beforeEach(() => {
  const entries: Record<string, string> = {};
  disk = Object.defineProperties(entries, {
    getItem: { value: (key: string) => entries[key] ?? null },
    setItem: { value: (key: string, text: string) => void (entries[key] = text) },
    removeItem: { value: (key: string) => void delete entries[key] },
  });
  service.arrivals.length = 0;
  service.answer(() => ({ status: 200, body: tokens('new') }));
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a start without a stored token ends signed out', async () => {
  const app = await start();
  await Promise.all([app.restoreSession(), app.restoreSession()]);
  expect(app.state()).toMatchObject({ status: 'signedOut', lastRefusal: 'noToken' });
  expect(service.arrivals).toEqual([]);
});

test('a restart renews the session once, whoever asks, and keeps the new token', async () => {
  await (await start()).state().signIn(tokens('old'));
  const app = await start();
  await Promise.all([app.restoreSession(), app.restoreSession(), app.state().refresh()]);
  expect(service.to('/auth/refresh').map(({ body }) => body)).toEqual([{ refreshToken: 'refresh-old' }]);
  expect(app.state()).toMatchObject({ status: 'signedIn', accessToken: 'access-new' });
  expect(await app.secureStore.get(SECRET)).toBe('refresh-new');
});

test.each<[string, Reply]>([
  ['an outage', { status: 503, body: { code: 'maintenance' } }],
  ['a forced update', { status: 426, body: { code: 'update' } }],
  ['a rate limit', { status: 429, body: { code: 'rate_limited' } }],
  ['a slow service', { status: 408, body: { code: 'slow' } }],
  ['a refusal without code', { status: 401 }],
  ["a hotspot's login page", { status: 200, body: '<html>' }],
])('%s never signs the member out', async (_, reply) => {
  service.answer(() => reply);
  await (await start()).state().signIn(tokens('old'));
  const app = await start();
  app.accountCache.set('note', 'mine');
  await app.restoreSession();
  expect(app.state()).toMatchObject({ status: 'signedIn', accessToken: null });
  await expect(app.state().refresh()).rejects.toMatchObject({ kind: 'offline' });
  expect(await app.secureStore.get(SECRET)).toBe('refresh-old');
  expect(app.accountCache.getString('note')).toBe('mine');
});

test('a refused token signs out, but the member is still greeted by name', async () => {
  const app = await start();
  await app.completeSignIn(tokens('old'), '9123456789');
  app.rememberAccount({ firstName: 'سارا' });
  app.accountCache.set('note', 'mine');
  service.answer(() => ({ status: 401, body: { code: 'token_used' } }));
  expect(await app.state().refresh()).toBe(false);
  expect(app.state()).toMatchObject({ status: 'signedOut', accessToken: null, lastRefusal: 'refused' });
  expect(await app.secureStore.get(SECRET)).toBeNull();
  expect(app.accountCache.getString('note')).toBeUndefined();
  expect(app.rememberedAccount()).toMatchObject({ firstName: 'سارا', maskedPhone: '+98 912 ••• 6789' });
});

test('signing out says goodbye with a valid token, then forgets and revokes', async () => {
  const app = await start();
  await app.completeSignIn(tokens('old'), '9123456789');
  const seen: (string | null)[] = [];
  app.addSignOutListener(() => seen.push(app.state().accessToken));
  app.addSignOutListener(() => {
    throw new Error('one that fails');
  });
  await app.state().signOut();
  expect(seen).toEqual(['access-old']);
  expect(app.state()).toMatchObject({ status: 'signedOut', accessToken: null, lastRefusal: 'none' });
  expect(app.rememberedAccount()).toBeNull();
  expect(await app.secureStore.get(SECRET)).toBeNull();
  await vi.waitFor(() => expect(service.to('/auth/revoke')).toHaveLength(1));
});

test('a renewal answered after sign-out is thrown away and revoked', async () => {
  const app = await start();
  await app.state().signIn(tokens('old'));
  const { open, passed } = gate<Reply>();
  service.answer(({ path }) => (path === '/auth/refresh' ? passed : { status: 200 }));
  const renewal = app.state().refresh();
  await vi.waitFor(() => expect(service.to('/auth/refresh')).toHaveLength(1));
  await app.state().signOut();
  open({ status: 200, body: tokens('late') });
  await expect(renewal).rejects.toBeInstanceOf(Error);
  expect(app.state().status).toBe('signedOut');
  expect(await app.secureStore.get(SECRET)).toBeNull();
  await vi.waitFor(() =>
    expect(service.to('/auth/revoke').map(({ body }) => body)).toContainEqual({
      refreshToken: 'refresh-late',
    }),
  );
});

test('a late refusal of the old token leaves a fresh sign-in alone', async () => {
  const app = await start();
  await app.state().signIn(tokens('old'));
  const { open, passed } = gate<Reply>();
  service.answer(() => passed);
  const renewal = app.state().refresh();
  await vi.waitFor(() => expect(service.to('/auth/refresh')).toHaveLength(1));
  await app.state().signIn(tokens('fresh'));
  open({ status: 401, body: { code: 'token_used' } });
  await expect(renewal).rejects.toBeInstanceOf(Error);
  expect(app.state()).toMatchObject({ status: 'signedIn', accessToken: 'access-fresh' });
  expect(await app.secureStore.get(SECRET)).toBe('refresh-fresh');
});

test('a start on a connection that stalls is over after the time limit', async () => {
  await (await start()).state().signIn(tokens('old'));
  const app = await start();
  service.answer(() => new Promise<never>(() => {}));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const restored = app.restoreSession();
  await vi.waitFor(() => expect(service.to('/auth/refresh')).toHaveLength(1));
  expect(app.state().status).toBe('unknown');
  await vi.advanceTimersByTimeAsync(15_000);
  await restored;
  expect(app.state().status).toBe('signedIn');
});

async function leave() {
  const { sim } = await import('@/platform/sim');
  sim.phase = 'background';
  sim.phase = 'active';
}

test.each([
  ['for seconds only', () => vi.advanceTimersByTimeAsync(5_000)],
  ['no longer than the app is in front', leave],
])('a listener that never ends holds sign-out %s', async (_, pass) => {
  const app = await start();
  await app.state().signIn(tokens('old'));
  app.addSignOutListener(() => new Promise(() => {}));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const done = app.state().signOut();
  await pass();
  await done;
  expect(app.state().status).toBe('signedOut');
});

test('a secure store that cannot be read counts as no token', async () => {
  vi.resetModules();
  vi.doMock('@/platform/storage/secure-store', () => ({
    secureStore: { get: () => Promise.reject(new Error('locked')) },
  }));
  const { restoreSession, useSession } = await import('./session');
  await restoreSession();
  expect(useSession.getState().status).toBe('signedOut');
  vi.doUnmock('@/platform/storage/secure-store');
});

test('what was fetched for one member is gone when they leave, also from the screen', async () => {
  const app = await start();
  await app.state().signIn(tokens('old'));
  app.queryClient.setQueryData(['me'], { name: 'Sara' });
  const ask = vi.fn(async () => 'fine');
  const shown = new QueryObserver(app.queryClient, { queryKey: ['status'], queryFn: ask });
  const leaveScreen = shown.subscribe(() => {});
  await vi.waitFor(() => expect(shown.getCurrentResult().data).toBe('fine'));

  await app.state().signOut();
  expect(app.queryClient.getQueryData(['me'])).toBeUndefined();
  expect(shown.getCurrentResult().data).toBeUndefined();
  expect(ask).toHaveBeenCalledTimes(1);
  await app.queryClient.invalidateQueries({ queryKey: ['status'] });
  expect(shown.getCurrentResult().data).toBe('fine');
  leaveScreen();
});

test.each([
  ['the same member', 'u1', 1],
  ['another member, even by the same number', 'u2', 0],
])('what a lapsed sign-in left, when %s signs in', async (_, id, left) => {
  const before = await start();
  await before.completeSignIn(tokens('old'), '9123456789');
  before.nameMember('u1');
  before.usePrefs.getState().setQuickSignIn(true);
  before.outbox.enqueue({ id: 'm1', threadId: 't1', body: 'سلام' });
  service.answer(() => ({ status: 401, body: { code: 'token_used' } }));
  await before.state().refresh();
  expect(before.state().status).toBe('signedOut');

  const app = await start();
  const stop = app.initOffline();
  const send = vi.fn(async () => {});
  await app.restoreSession();
  await app.completeSignIn(tokens('next'), '9123456789');
  app.setOutboxSender(send);
  expect(app.outbox.all()).toHaveLength(1);
  expect(send).not.toHaveBeenCalled();

  app.nameMember(id);
  await vi.waitFor(() => expect(app.outbox.all()).toEqual([]));
  expect(send).toHaveBeenCalledTimes(left);
  expect(app.quickSignInOn()).toBe(left === 1);
  stop();
});

test('a new sign-in has nobody’s name before the service says it, also after a restart', async () => {
  const before = await start();
  await before.completeSignIn(tokens('old'), '9123456789');
  before.nameMember('u1');
  await before.secureStore.remove(SECRET);
  const app = await start();
  await app.restoreSession();
  await app.completeSignIn(tokens('next'), '9123456789');
  expect(app.memberId()).toBeNull();

  const restarted = await start();
  await restarted.restoreSession();
  expect(restarted.memberId()).toBeNull();
  restarted.nameMember('u2');
  const again = await start();
  await again.restoreSession();
  expect(again.memberId()).toBe('u2');
});

test('whoever signs in over another member has them signed out first', async () => {
  const app = await start();
  await app.completeSignIn(tokens('old'), '9123456789');
  app.outbox.enqueue({ id: 'm1', threadId: 't1', body: 'سلام' });
  app.queryClient.setQueryData(['me'], { name: 'Sara' });
  const leaving = vi.fn();
  app.addSignOutListener(leaving);

  await app.completeSignIn(tokens('next'), '9350000000');
  expect(leaving).toHaveBeenCalledOnce();
  expect(app.outbox.all()).toEqual([]);
  expect(app.queryClient.getQueryData(['me'])).toBeUndefined();
  expect(app.state()).toMatchObject({ status: 'signedIn', accessToken: 'access-next' });
  await vi.waitFor(() =>
    expect(service.to('/auth/revoke').map(({ body }) => body)).toEqual([{ refreshToken: 'refresh-old' }]),
  );
});

test('a failing secure store fails the sign-in and changes nothing', async () => {
  vi.resetModules();
  vi.doMock('@/platform/storage/secure-store', () => ({
    secureStore: { set: () => Promise.reject(new Error('full')) },
  }));
  const { useSession } = await import('./session');
  await expect(useSession.getState().signIn(tokens('old'))).rejects.toThrow('full');
  expect(useSession.getState().status).toBe('unknown');
  vi.doUnmock('@/platform/storage/secure-store');
});

test('a renewed token that the secure store refuses is offered to it until it is taken', async () => {
  await (await start()).state().signIn(tokens('old'));
  vi.resetModules();
  const { secureStore } = await vi.importActual<typeof import('@/platform/storage/secure-store')>(
    '@/platform/storage/secure-store',
  );
  const set = vi.fn(secureStore.set);
  set.mockRejectedValueOnce(new Error('busy')).mockRejectedValueOnce(new Error('busy'));
  vi.doMock('@/platform/storage/secure-store', () => ({ secureStore: { ...secureStore, set } }));
  const { useSession } = await import('./session');
  vi.doUnmock('@/platform/storage/secure-store');

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  expect(await useSession.getState().refresh()).toBe(true);
  expect(await secureStore.get(SECRET)).toBe('refresh-old');
  await vi.advanceTimersByTimeAsync(5_000);
  expect(await secureStore.get(SECRET)).toBe('refresh-new');
  expect(set).toHaveBeenCalledTimes(3);
});

test('an ended session is told from a departure', async () => {
  const app = await start();
  const [{ http }, { setReplaceScreen, useSystem }] = await Promise.all([
    import('./http'),
    import('./system'),
  ]);
  const replace = vi.fn();
  setReplaceScreen(replace);
  service.answer(() => ({ status: 401, body: { code: 'token_used' } }));

  await expect(http.get('/profile/me')).rejects.toMatchObject({ status: 401 });
  expect(replace).toHaveBeenCalledWith('/');
  expect(useSystem.getState().sessionEnded).toBe(false);

  await app.state().signIn(tokens('old'));
  await expect(http.get('/profile/me')).rejects.toMatchObject({ status: 401 });
  expect(useSystem.getState().sessionEnded).toBe(true);
});

test.each([
  ['leaves', false, 'none'],
  ['stays after all', true, 'refused'],
])('tokens that end on the way out are news only to a member who %s', async (_, stays, lastRefusal) => {
  const app = await start();
  const [{ http }, { useSystem }] = await Promise.all([import('./http'), import('./system')]);
  await app.state().signIn(tokens('old'));
  service.answer(() => ({ status: 401, body: { code: 'token_used' } }));
  await app.onWayOut(async () => {
    await expect(http.get('/chat/unread')).rejects.toBeInstanceOf(Error);
    expect(app.state().status).toBe('signedIn');
    if (!stays) await app.state().signOut();
  });
  expect(app.state()).toMatchObject({ status: 'signedOut', lastRefusal });
  expect(useSystem.getState().sessionEnded).toBe(stays);
});
