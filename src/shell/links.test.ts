import { beforeEach, expect, test, vi } from 'vitest';

import { useSession } from '@/core/session';

import { markLanded, QUICK_SIGN_IN, RESTRICTED, setBooting } from './boot-state';
import { clearPendingLink, peekPendingLink, pendingStep, redirectSystemPath, situation } from './links';

vi.mock('expo-router', () => ({ router: {} }));

beforeEach(() => {
  clearPendingLink();
  useSession.setState({ status: 'signedIn', lastRefusal: 'none' });
  markLanded('/home');
  setBooting(false);
});

const arrive = (path: string, initial = false) => redirectSystemPath({ path, initial });
const signedOut = () => {
  useSession.setState({ status: 'signedOut' });
  markLanded('/welcome');
};

test.each([
  ['quorel://chat/7', '/chat/7'],
  ['quorel://', '/'],
  ['quorel://nowhere', '/'],
  ['quorel://banned', '/'],
  ['quorel://suspended?x=1', '/'],
  ['/under-18', '/', signedOut],
  ['quorel://waitlist', '/', signedOut],
  ['quorel://dev/foundations', '/'],
  ['quorel://help?ref=Q1', '/help?ref=Q1', signedOut],
  // "" = nothing opens, the link is held.
  ['quorel://settings', '', signedOut],
  ['quorel://settings', '', () => setBooting(true)],
  ['quorel://settings', '', () => markLanded(QUICK_SIGN_IN)],
  ['quorel://signup/complete', '', () => markLanded('/signup/resume')],
])('%s opens "%s"', (link, path, set?: () => void) => {
  set?.();
  expect(arrive(link)).toBe(path);
  expect(peekPendingLink() !== null).toBe(path === '');
});

test('a link that starts the app waits for the landing, ten minutes at most', () => {
  markLanded(null);
  expect(arrive('quorel://chat/6', true)).toBe('/');
  expect(arrive('quorel://chat/7')).toBe('');
  const next = (at = Date.now()) => pendingStep(peekPendingLink(), { ...situation(), now: at });
  expect(next()).toEqual({ kind: 'wait' });

  markLanded('/home');
  expect(next()).toEqual({ kind: 'open', path: '/chat/7', how: 'stack' });
  expect(next(Date.now() + 600_100)).toMatchObject({ kind: 'drop' });
});

test('a restricted member gets to help at once, and to the rest when the restriction ends', () => {
  markLanded(RESTRICTED);
  expect(arrive('quorel://support/7')).toBe('/help/tickets/7');
  expect(arrive('quorel://nowhere')).toBe('');
  expect(peekPendingLink()).toBeNull();
  expect(arrive('quorel://chat/7')).toBe('');
  markLanded('/home');
  expect(pendingStep(peekPendingLink(), situation())).toMatchObject({ kind: 'open', path: '/chat/7' });
});

test('a held link outlives a lapsed sign-in but not a sign-out, and waits for the new landing', async () => {
  const comeBack = () => useSession.setState({ status: 'signedIn' });
  markLanded(QUICK_SIGN_IN);
  arrive('quorel://chat/7');
  useSession.setState({ status: 'signedOut', lastRefusal: 'refused' });
  markLanded('/home');
  comeBack();
  expect(pendingStep(peekPendingLink(), situation())).toEqual({ kind: 'wait' });

  await useSession.getState().signOut();
  expect(peekPendingLink()).toBeNull();
});
