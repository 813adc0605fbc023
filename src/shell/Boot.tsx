import { onlineManager } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';

import { lastKnownOnboarded } from '@/core/me';
import { currentLang, usePrefs } from '@/core/prefs';
import { quickSignInOn } from '@/core/quick-sign-in';
import { rememberedAccount, restoreSession, useSession } from '@/core/session';
import { useSystem } from '@/core/system';
import { translate } from '@/i18n/translate';

import { resolveAnchor } from './anchor';
import { markLanded, setBooting } from './boot-state';
import { errorRef, firstLoadState } from './first-load';
import { bootRoute } from './landing';
import { land } from './navigate';
import { NetworkErrorView } from './NetworkErrorView';
import { HOME } from './route-table';
import { Splash } from './splash/Splash';

async function findDestination(): Promise<string> {
  await restoreSession();
  const { status, accessToken } = useSession.getState();
  const route = bootRoute({
    langChosen: usePrefs.getState().lang !== null,
    session: status === 'signedIn' ? 'signedIn' : 'signedOut',
    quickSignIn: quickSignInOn(),
    remembered: rememberedAccount() !== null,
  });
  if (route !== 'anchor') return route;
  // The renewal got no answer, and a known member isn't made to wait a second time.
  return accessToken === null && lastKnownOnboarded() ? HOME : resolveAnchor();
}

type Outcome = { dest: string } | { error: unknown };

function useBoot() {
  const [attempt, setAttempt] = useState(0);
  const [outcome, setOutcome] = useState<Outcome | null>(null);

  useEffect(() => {
    let alive = true;
    findDestination().then(
      (dest) => alive && setOutcome({ dest }),
      (error) => alive && setOutcome({ error }),
    );
    return () => {
      alive = false;
    };
  }, [attempt]);

  const retry = () => {
    setOutcome(null);
    setAttempt((n) => n + 1);
  };
  return { outcome, retry };
}

/** Calls `retry` when what may have stood in the way is gone: the phone is online again, or a gate has lifted. */
function useRecovery(failed: boolean, retry: () => void): void {
  const recover = useEffectEvent(retry);
  useEffect(() => {
    if (!failed) return;
    const endOnline = onlineManager.subscribe((online) => online && recover());
    const endGate = useSystem.subscribe((now, before) => before.gate && !now.gate && recover());
    return () => {
      endOnline();
      endGate();
    };
  }, [failed]);
}

const isServerFailure = (error: unknown): boolean =>
  firstLoadState({ data: undefined, status: 'error', fetchStatus: 'idle', error }) === 'server';

const WARM_UP_AFTER_MS = 200;

/** The first screen of every start: the splash plays while it finds out where the member belongs. */
export function Boot() {
  const { outcome, retry } = useBoot();
  const [splashDone, setSplashDone] = useState(false);
  // The help centre may lie above: it isn't taken away from the reader.
  const focused = useIsFocused();
  const dest = outcome && 'dest' in outcome ? outcome.dest : null;
  const failure = outcome && 'error' in outcome ? outcome : null;
  useRecovery(failure !== null, retry);

  useEffect(() => {
    setBooting(true);
    // The catalogues load with the first text that is looked up; the splash has none and time for it.
    const warmUp = setTimeout(() => translate(currentLang(), 'common.brand'), WARM_UP_AFTER_MS);
    return () => {
      setBooting(false);
      clearTimeout(warmUp);
    };
  }, []);

  useEffect(() => {
    if (!splashDone || !dest || !focused) return;
    land(dest);
    markLanded(dest);
  }, [splashDone, dest, focused]);

  const raiseGate = useEffectEvent((error: unknown) => {
    const { fatal, fail } = useSystem.getState();
    if (isServerFailure(error) && !fatal) fail({ ref: errorRef(error), retry });
  });
  useEffect(() => {
    if (splashDone && failure) raiseGate(failure.error);
  }, [splashDone, failure]);

  if (splashDone && failure) return <NetworkErrorView error={failure.error} onRetry={retry} />;
  return <Splash ready={dest !== null} onDone={() => setSplashDone(true)} />;
}
