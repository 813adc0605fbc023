import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { VOICE_INTRO_SECONDS } from '@/core/wire/profile-options';
import { useI18n } from '@/i18n/use-i18n';
import { appPhase } from '@/platform/lifecycle';
import { startRecording, type RecorderReading, type Recording } from '@/platform/media/recorder';
import type { LocalFile } from '@/platform/storage/form-file';
import { ask } from '@/shell/permissions/ask';
import { holdQuiet } from '@/ui/feedback';
import { useCovered } from '@/ui/overlay/cover';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { useSingleFlight } from '@/ui/use-single-flight';

import { barHeight, secondsOf, SILENT_BARS } from './levels';

const QUIET = 'voice-intro';

export interface Take {
  file: LocalFile;
  seconds: number;
}

/** Records a voice introduction. `onEnd` gets the take, or null for one that was too short. */
export function useTake(onEnd: (take: Take | null) => void) {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const starting = useSingleFlight();
  const [live, setLive] = useState<{ ms: number; bars: readonly number[] } | null>(null);
  const recording = useRef<Recording>(null);
  const inFront = useRef(false);

  async function stop() {
    const running = recording.current;
    if (!running) return;
    recording.current = null;
    const result = await running.stop();
    holdQuiet(QUIET, false);
    const seconds = result && secondsOf(result.ms);
    if (!seconds && inFront.current) toast.show({ kind: 'info', text: t('j3.voice.tooShort') });
    setLive(null);
    onEnd(result && seconds ? { file: result.file, seconds } : null);
  }

  function onReading({ ms, level, cut }: RecorderReading) {
    setLive((now) => now && { ms, bars: [...now.bars.slice(1), barHeight(level)] });
    if (cut || ms >= VOICE_INTRO_SECONDS.max * 1000) void stop();
  }

  async function open() {
    const outcome = await ask('microphone', { explicit: true });
    if (outcome !== 'granted' || !inFront.current) return;
    const started = await startRecording(onReading);
    if (!inFront.current || appPhase() === 'background') return void started.stop();
    recording.current = started;
    holdQuiet(QUIET, true);
    setLive({ ms: 0, bars: SILENT_BARS });
  }

  // The microphone closes when the step is left or covered; what was said until then is kept.
  const focused = useIsFocused();
  const covered = useCovered();
  const cutShort = useEffectEvent(stop);
  useEffect(() => {
    if (covered) void cutShort();
  }, [covered]);
  useEffect(() => {
    if (!focused) return;
    inFront.current = true;
    return () => {
      inFront.current = false;
      void cutShort();
    };
  }, [focused]);

  return { live, start: () => starting.run(() => open().catch(showError)), stop };
}
