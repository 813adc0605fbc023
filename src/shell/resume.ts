import { create } from 'zustand';

import { devAwayOverrideMs } from '@/core/dev-switches';
import { msSince } from '@/core/ms-since';
import { usePrefs } from '@/core/prefs';
import { quickSignInOn } from '@/core/quick-sign-in';
import { useSession } from '@/core/session';
import { onAppPhase, type AppPhase } from '@/platform/lifecycle';

import { isLocked, useBootState } from './boot-state';
import { needsRelock } from './landing';
import { CALL_HOLD, resumeHolds, type ResumeHold } from './resume-holds';

const RESUME_SPLASH_AFTER_MS = 300_000;

const resumeAfterMs = (): number => devAwayOverrideMs() ?? RESUME_SPLASH_AFTER_MS;

type Os = 'android' | 'ios';

/** Android says "inactive" for a dialog or a pulled-down shade: the member is still here. */
const countsAsAway = (phase: AppPhase, os: Os): boolean =>
  phase === 'background' || (phase === 'inactive' && os === 'ios');

interface ResumeContext {
  now: number;
  os: Os;
  afterMs: number;
  /** The boot screen is up and plays the splash itself. */
  booting: boolean;
  /** The resume splash is up. */
  showing: boolean;
}

interface Absence {
  awayAt: number | null;
  inCall: boolean;
  /** The app itself had sent the member to a system screen. */
  prompt: boolean;
}

export type ResumeDecision = 'short' | 'showing' | 'booting' | 'call' | 'prompt' | 'play';

function resumeSplash(input: ResumeContext & Absence): ResumeDecision {
  if (input.awayAt === null || msSince(input.awayAt, input.now) < input.afterMs) return 'short';
  if (input.showing) return 'showing';
  if (input.booting) return 'booting';
  if (input.inCall) return 'call';
  return input.prompt ? 'prompt' : 'play';
}

export function createResumeTracker(holds: () => ReadonlySet<ResumeHold> = resumeHolds) {
  let awayAt: number | null = null;
  /** Held at any moment of leaving, even if released before the return. */
  const seen = new Set<ResumeHold>();

  return {
    /** A decision on every return to the app, null for every other change. */
    change(phase: AppPhase, context: ResumeContext): ResumeDecision | null {
      const away = countsAsAway(phase, context.os);
      if (!away && phase !== 'active') return null;
      for (const name of holds()) seen.add(name);
      if (away) {
        awayAt ??= context.now;
        return null;
      }
      const inCall = seen.delete(CALL_HOLD);
      const decision = resumeSplash({ ...context, awayAt, inCall, prompt: seen.size > 0 });
      awayAt = null;
      seen.clear();
      return decision;
    },
  };
}

export const useResumeSplash = create(() => ({ showing: false }));

export const endResumeSplash = (): void => useResumeSplash.setState({ showing: false });

let endWatch = () => {};

/** Raises the resume splash after a long absence, for the life of the process. */
export function installResumeWatch(): void {
  endWatch();
  const tracker = createResumeTracker();
  endWatch = onAppPhase((phase) => {
    const decision = tracker.change(phase, {
      now: Date.now(),
      os: 'android',
      afterMs: resumeAfterMs(),
      booting: useBootState.getState().booting,
      showing: useResumeSplash.getState().showing,
    });
    if (decision === 'play') useResumeSplash.setState({ showing: true });
  });
}

/** Calls onDue on every return that has to pass the quick sign-in again. Holds don't count here. */
export function watchRelock(onDue: () => void): () => void {
  let backgroundAt: number | null = null;
  return onAppPhase((phase) => {
    if (phase === 'background') backgroundAt = Date.now();
    if (phase !== 'active') return;
    if (relockDue(backgroundAt)) onDue();
    backgroundAt = null;
  });
}

function relockDue(backgroundAt: number | null): boolean {
  const state = useBootState.getState();
  // The boot screen leads to the quick sign-in, and a locked member already stands before it.
  if (state.booting || isLocked(state)) return false;
  return needsRelock({
    quickSignIn: quickSignInOn(),
    relock: usePrefs.getState().quickSignInRelock,
    signedIn: useSession.getState().status === 'signedIn',
    backgroundAt,
    now: Date.now(),
    afterMs: resumeAfterMs(),
  });
}
