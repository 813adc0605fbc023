import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { usePrefs } from '@/core/prefs';
import { useSession } from '@/core/session';
import type { AppPhase } from '@/platform/lifecycle';
import { sim } from '@/platform/sim';

import { markLanded, QUICK_SIGN_IN, setBooting } from './boot-state';
import {
  createResumeTracker,
  endResumeSplash,
  installResumeWatch,
  useResumeSplash,
  watchRelock,
} from './resume';
import { holdResume, withResumeHold, type ResumeHold } from './resume-holds';

const MINUTE = 60_000;

beforeEach(() => {
  vi.useFakeTimers();
  sim.phase = 'active';
  useSession.setState({ status: 'signedIn' });
  usePrefs.setState({ quickSignIn: true, quickSignInRelock: true });
  markLanded('/home');
  endResumeSplash();
});
afterEach(() => void vi.useRealTimers());

/** Each change as phase, minute and the hold of that moment. */
test.each([
  ['play', 'background 0, active 5'],
  ['short', 'background 0, active 4.999'],
  ['short', 'active 9'],
  ['short', 'inactive 0, active 9'],
  ['play', 'inactive 0, active 9', { os: 'ios' as const }],
  ['play', 'background 0, background 4, active 5'],
  ['prompt', 'background 0 picker, active 9'],
  ['prompt', 'background 0, background 1 picker, active 9'],
  ['call', 'background 0 permission, active 9 call'],
  ['play', 'background 0 picker, active 1, background 2, active 9'],
  ['booting', 'background 0, active 9', { booting: true }],
  ['showing', 'background 0, active 9', { showing: true, booting: true }],
])('%s: %s %o', (expected, changes, context?: object) => {
  let held = new Set<ResumeHold>();
  const tracker = createResumeTracker(() => held);
  const decisions = changes.split(', ').map((change) => {
    const [phase, minute, hold] = change.split(' ');
    held = new Set(hold ? [hold as ResumeHold] : []);
    return tracker.change(phase as AppPhase, {
      ...{ now: Number(minute) * MINUTE, os: 'android', afterMs: 5 * MINUTE, booting: false, showing: false },
      ...context,
    });
  });
  expect(decisions.at(-1)).toBe(expected);
});

function leaveFor(minutes: number) {
  sim.phase = 'background';
  vi.setSystemTime(Date.now() + minutes * MINUTE);
  sim.phase = 'active';
}

test('a long absence raises the splash, unless the app itself had sent the member away', async () => {
  installResumeWatch();
  const failed = withResumeHold('picker', async () => {
    leaveFor(10);
    throw new Error('no photo');
  });
  await expect(failed).rejects.toThrow('no photo');
  expect(useResumeSplash.getState().showing).toBe(false);

  leaveFor(5);
  expect(useResumeSplash.getState().showing).toBe(true);
});

test.each([
  { name: 'due', due: true, minutes: 5, set: () => {} },
  { name: 'due in spite of a hold', due: true, minutes: 5, set: () => holdResume('picker', true) },
  { name: 'due by a clock that was set back', due: true, minutes: -60, set: () => {} },
  { name: 'too early', due: false, minutes: 4.9, set: () => {} },
  { name: 'relock off', due: false, minutes: 9, set: () => usePrefs.setState({ quickSignInRelock: false }) },
  { name: 'quick sign-in off', due: false, minutes: 9, set: () => usePrefs.setState({ quickSignIn: false }) },
  { name: 'signed out', due: false, minutes: 9, set: () => useSession.setState({ status: 'signedOut' }) },
  { name: 'already at the sign-in', due: false, minutes: 9, set: () => markLanded(QUICK_SIGN_IN) },
  { name: 'still starting', due: false, minutes: 9, set: () => setBooting(true) },
])('relock: $name', ({ due, minutes, set }) => {
  const onDue = vi.fn();
  const stop = watchRelock(onDue);
  set();
  leaveFor(minutes);
  stop();
  leaveFor(9);
  expect(onDue).toHaveBeenCalledTimes(due ? 1 : 0);
  holdResume('picker', false);
  setBooting(false);
});
