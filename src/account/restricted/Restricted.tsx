import { useEffect, useEffectEvent, useState } from 'react';

import { exitApp } from '@/platform/back-button';
import { goToAnchor } from '@/shell/anchor';
import { isRestricted, useBootState } from '@/shell/boot-state';
import { setRestrictedShown } from '@/shell/restricted';
import { useOwnBack } from '@/shell/use-hardware-back';
import { dropKept } from '@/shell/use-unfinished';
import { useBanner } from '@/ui/overlay/banner';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { Screen } from '@/ui/Screen';
import { useStage } from '@/ui/Stage';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

import { APPEAL, AppealForm } from './AppealForm';
import { AppealSent } from './AppealSent';
import { Held } from './Held';
import { Reinstated } from './Reinstated';
import { mayAppeal, useRestriction } from './restriction-api';
import { Unreadable } from './Unreadable';

/** Holds a member whose account is restricted until the service lets them go on. */
export function Restricted() {
  const query = useRestriction();
  const restriction = query.data;
  const [appealing, setAppealing] = useState(false);

  const banner = useBanner();
  const toast = useToast();
  // What they offer of the app leads nowhere now.
  const clearMessages = useEffectEvent(() => {
    banner.hide();
    toast.clear();
  });
  useEffect(() => {
    setRestrictedShown(true);
    clearMessages();
    return () => setRestrictedShown(false);
  }, []);

  const closed = !!restriction && !mayAppeal(restriction);
  // The app may have ended before an appeal's answer: the words would stand in the next one.
  useEffect(() => {
    if (closed) dropKept(APPEAL);
  }, [closed]);

  // Once it has been shut out, the form doesn't come back by itself.
  const open = appealing && !!restriction && !closed;
  if (open !== appealing) setAppealing(open);
  useStage(open ? 'form' : restriction?.state);

  if (open) {
    return <AppealForm restriction={restriction} onClose={() => setAppealing(false)} />;
  }
  return <Standing query={query} onAppeal={() => setAppealing(true)} />;
}

/** Leads into the app, where the service lets the member in. `stuck`: it didn't. */
function useEntrance() {
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const [stuck, setStuck] = useState(false);

  const enter = (first = async () => {}) =>
    run(async () => {
      setStuck(false);
      try {
        await first();
        await goToAnchor();
      } catch (error) {
        showError(error);
      }
      setStuck(isRestricted(useBootState.getState()));
    });
  return { busy, stuck, enter };
}

interface StandingProps {
  query: ReturnType<typeof useRestriction>;
  onAppeal: () => void;
}

function Standing({ query, onAppeal }: StandingProps) {
  const { data: restriction, failureCount, isPaused, refetch } = query;
  const { busy, stuck, enter } = useEntrance();
  // Never back into the app.
  useOwnBack(exitApp);
  useOnceInFront(restriction?.state === 'active', enter);

  if (!restriction) {
    // The first failure is enough: the next tries go on behind the ways out.
    return failureCount > 0 || isPaused ? <Unreadable onRetry={() => void refetch()} /> : <Blank />;
  }
  switch (restriction.state) {
    case 'active':
      return stuck ? <Unreadable onRetry={() => enter()} /> : <Blank />;
    case 'reinstated':
      return <Reinstated busy={busy} onContinue={enter} />;
    case 'appeal_sent':
      return <AppealSent appeal={restriction.appeal} />;
    default:
      return <Held restriction={restriction} onAppeal={onAppeal} />;
  }
}

const Blank = () => <Screen testID="restricted">{null}</Screen>;
