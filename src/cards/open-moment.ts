import { router } from 'expo-router';

import { useCallStore } from '@/core/chat/call-store';

import { useMutualMoment, type PendingMoment } from './mutual-store';

/** Over whatever screen is in front, but after a call: it would hide the ringing. */
export function openMoment(moment: PendingMoment): void {
  useMutualMoment.getState().show(moment);
  if (useCallStore.getState().shown === null) return router.push('/mutual');
  const stop = useCallStore.subscribe(({ shown }) => {
    if (shown !== null) return;
    stop();
    if (useMutualMoment.getState().pending === moment) router.push('/mutual');
  });
}
