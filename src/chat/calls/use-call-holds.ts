import { useEffect, useEffectEvent } from 'react';

import { useCallStore } from '@/core/chat/call-store';
import { holdRealtime } from '@/core/realtime';
import { vibrateOnAndOn } from '@/platform/haptics';
import { endCallAudio, routeCallAudio } from '@/platform/media/call-audio';
import { keepCallAlive } from '@/platform/media/keep-alive';
import type { CallNotice } from '@/platform/types';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { dropAsk } from '@/shell/permissions/ask';
import { CALL_HOLD, holdResume } from '@/shell/resume-holds';
import { holdQuiet, initFeedback } from '@/ui/feedback';
import { interruptOverlays, useCovered } from '@/ui/overlay/cover';

import { pauseVoice } from '../bubbles/voice-player';
import { callAudioTarget } from './call-rules';
import type { CallControls } from './use-call';

const RING = [0, 800, 1200];

function holdAll(on: boolean): void {
  for (const hold of [holdRealtime, holdQuiet, holdResume]) hold(CALL_HOLD, on);
}

/** What a call takes from the rest of the app and from the phone, and gives back at its end. */
export function useCallHolds(id: string, { call, phase, speaker, video }: CallControls, notice: CallNotice) {
  useEffect(() => {
    useCallStore.setState({ shown: id });
    const resumeOverlays = interruptOverlays();
    dropAsk();
    dismissKeyboard();
    pauseVoice();
    return () => {
      resumeOverlays();
      useCallStore.setState(({ shown }) => ({ shown: shown === id ? null : shown }));
    };
  }, [id]);

  const running = !!call && phase !== 'ended';
  useEffect(() => {
    if (!running) return;
    holdAll(true);
    return () => holdAll(false);
  }, [running]);

  const ringing = phase === 'ringing';
  // Under a gate nobody could stop it.
  const heard = !useCovered() && ringing;
  useEffect(() => {
    if (!heard) return;
    const stopVibrating = vibrateOnAndOn(RING);
    useCallStore.setState({ ringing: true });
    return () => {
      useCallStore.setState({ ringing: false });
      stopVibrating();
    };
  }, [heard]);

  // Apart from the vibration: where the microphone is off, the way to the settings is a cover itself.
  useEffect(() => (ringing ? dropAsk : undefined), [ringing]);

  const target = running ? callAudioTarget(phase, speaker) : null;
  const onLine = target !== null;
  const keepAlive = useEffectEvent(() => keepCallAlive(notice, video));
  useEffect(() => {
    if (!onLine) return;
    const endKeepAlive = keepAlive();
    return () => {
      endCallAudio();
      endKeepAlive();
      void initFeedback();
    };
  }, [onLine]);

  useEffect(() => {
    if (target) routeCallAudio(target, video);
  }, [target, video]);
}
