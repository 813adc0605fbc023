import { useMutation } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { useStore } from 'zustand';

import {
  callConfigQuery,
  callQuery,
  currentCallQuery,
  joinCall,
  knownCall,
  markEnded,
  storeCall,
  useCallStore,
} from '@/core/chat/call-store';
import { callsApi } from '@/core/chat/calls-api';
import { useMemberQuery } from '@/core/member-query';
import { queryClient, retryRead } from '@/core/query-client';
import { useRealtimeEvent } from '@/core/realtime';
import { addSignOutListener, useSession } from '@/core/session';
import { useSystem } from '@/core/system';
import type { Call } from '@/core/wire/calls';
import { isLocked, useBootState } from '@/shell/boot-state';
import { ask } from '@/shell/permissions/ask';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { createCallLink } from './call-link';
import { callPhase } from './call-rules';

const onCacheChange = (listener: () => void) => queryClient.getQueryCache().subscribe(listener);

function useCallRecord(id: string): Call | null | undefined {
  const { isError } = useMemberQuery(callQuery(id));
  const signedOut = useSession(({ status }) => status === 'signedOut');
  // A query reports through a timer, and in the background none runs: the phone would ring on.
  const call = useSyncExternalStore(onCacheChange, () => knownCall(id));
  return signedOut || (isError && !call) ? null : call;
}

function useAnswer(id: string, video: boolean): () => void {
  const showError = useApiErrorToast();
  const { run } = useSingleFlight();
  const inState = (state: Call['state']) => knownCall(id)?.state === state;

  async function accept() {
    if ((await ask('microphone', { explicit: true })) !== 'granted') return;
    if (video && inState('ringing')) await ask('camera', { explicit: true });
    if (!inState('ringing')) return;
    // This phone has asked: once the call is active it is on the line, whatever became of the answer.
    joinCall(id);
    try {
      storeCall(await callsApi.accept(id));
    } catch (error) {
      void queryClient.invalidateQueries({ queryKey: currentCallQuery.queryKey });
      if (!inState('active')) showError(error);
    }
  }

  return () => run(accept);
}

type Ending = 'decline' | 'hangUp' | 'fail';

/** The microphone closes and the ringing stops at once; the service is told as soon as it can be. */
function useEnding(id: string): (how: Ending) => void {
  const showError = useApiErrorToast();
  const { mutate } = useMutation({
    mutationFn: (how: Ending) =>
      how === 'decline' ? callsApi.decline(id) : callsApi.end(id, how === 'fail'),
    retry: retryRead,
    onSuccess: storeCall,
    onError(error, how) {
      if (how !== 'fail') showError(error);
    },
  });
  return (how) => {
    markEnded(id, how === 'fail' ? 'failed' : null);
    mutate(how);
  };
}

/** One call's state, its link and its controls. */
export function useCall(id: string) {
  const call = useCallRecord(id);
  const video = call?.kind === 'video';
  const caller = call?.direction === 'outgoing';
  const joined = useCallStore((store) => store.joined === id);
  const answer = useAnswer(id, video);
  const end = useEnding(id);
  const [link] = useState(() => createCallLink(id));
  const { connected, ...media } = useStore(link.state);
  const [speakerChoice, chooseSpeaker] = useState<boolean>();
  const speaker = speakerChoice ?? video;
  const phase = callPhase(call, { here: joined, connected });

  useMemberQuery(callConfigQuery);
  useRealtimeEvent('call:signal', ({ callId, signal }) => {
    if (callId === id) link.receive(signal);
  });

  const endBy = useEffectEvent(end);
  const talking = joined && call?.state === 'active';
  useEffect(
    () => (talking ? link.open({ caller, video, onFailed: () => endBy('fail') }) : undefined),
    [link, talking, caller, video],
  );

  // Nobody is left on the line where End can't be reached: under a gate, before the lock, signed out.
  const onLine = joined && phase !== 'ended';
  const gated = useSystem(({ gate }) => gate !== null);
  useEffect(() => {
    if (!onLine) return;
    if (gated) return endBy('hangUp');
    const stopListening = addSignOutListener(() => callsApi.end(id));
    return () => {
      stopListening();
      if (isLocked(useBootState.getState()) && knownCall(id)?.state !== 'ended') endBy('hangUp');
    };
  }, [id, onLine, gated]);

  return {
    call,
    phase,
    video,
    ...media,
    speaker,
    toggleMute: () => link.toggle('muted'),
    toggleCamera: () => link.toggle('cameraOff'),
    toggleSpeaker: () => chooseSpeaker(!speaker),
    answer,
    hangUp: () => end(phase === 'ringing' && !joined ? 'decline' : 'hangUp'),
  };
}

export type CallControls = ReturnType<typeof useCall>;
