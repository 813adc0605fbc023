import { useEffect } from 'react';

import { ringsHere } from '@/core/chat/call-record';
import { currentCallQuery, hearOfCall, knownCall, showCall, useCallStore } from '@/core/chat/call-store';
import { useMemberQuery } from '@/core/member-query';
import { useRealtimeEvent } from '@/core/realtime';
import { useSystem } from '@/core/system';
import { isLocked, isRestricted, useBootState } from '@/shell/boot-state';
import { useInApp } from '@/shell/use-in-app';
import { useSettled } from '@/ui/search/use-settled';

/** A link or a tapped push that has waited for the landing too opens first: the call belongs on top. */
const AFTER_LANDING_MS = 400;

/** Opens the screen of a call that rings or runs on this phone; behind a lock or a gate it waits. */
export function useIncomingCalls(signedIn: boolean): void {
  const { current, joined, shown } = useCallStore();
  const inside = useInApp();
  const restricted = useBootState(isRestricted);
  const landed = useBootState((boot) => !boot.booting && !isLocked(boot)) && !restricted;
  const gated = useSystem(({ gate }) => gate !== null);
  const free = signedIn && inside && landed && !gated;
  const reachable = useSettled(free, AFTER_LANDING_MS) && free;

  useMemberQuery({ ...currentCallQuery, enabled: inside && !restricted, notifyOnChangeProps: [] });
  useRealtimeEvent('call', ({ id }) => hearOfCall(id));

  useEffect(() => {
    const call = reachable && current !== null && current !== shown ? knownCall(current) : null;
    if (call && call.state !== 'ended' && (ringsHere(call) || call.id === joined)) showCall(call.id);
  }, [reachable, current, joined, shown]);
}
