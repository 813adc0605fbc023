import { createStore } from 'zustand';

import { startRecording, type RecorderReading, type Recording } from '@/platform/media/recorder';
import { getPermission } from '@/shell/permissions/adapter';
import { ask } from '@/shell/permissions/ask';
import { feedback, holdQuiet } from '@/ui/feedback';

import { pauseVoice } from '../bubbles/voice-player';
import { level, peaks } from '../bubbles/waveform';

const VOICE_MIN_SEC = 1;
const VOICE_MAX_SEC = 120;
/** Further than this towards the start side, lifting the finger cancels. */
const CANCEL_PAST = 34;
export const LIVE_BARS = 20;

export interface RecordedVoice {
  uri: string;
  durationSec: number;
  waveform: number[];
}

type HoldOutcome = RecordedVoice | 'tooShort' | 'failed';

/** From the finger's touch until it is gone. */
interface Hold {
  recording?: Recording;
  levels: number[];
}

const IDLE = { recording: false, armed: false, elapsed: 0, bars: [] as number[] };

export type VoiceHold = ReturnType<typeof createVoiceHold>;

/** Records while a finger holds the microphone. A hold that is given up or cancelled has no outcome. */
export function createVoiceHold() {
  let onOutcome: (outcome: HoldOutcome) => void = () => {};
  const state = createStore(() => IDLE);
  let held: Hold | null = null;
  /** The hold before may still be opening or closing the microphone. */
  let microphoneFree: Promise<unknown> = Promise.resolve();

  function hear(hold: Hold, { ms, level: decibels, cut }: RecorderReading): void {
    if (held !== hold) return;
    if (cut) return end(false);
    hold.levels.push(level(decibels));
    state.setState({ elapsed: ms / 1000, bars: hold.levels.slice(-LIVE_BARS) });
    if (ms >= VOICE_MAX_SEC * 1000) end(true);
  }

  async function start(hold: Hold): Promise<void> {
    if ((await getPermission('microphone')).status !== 'granted') {
      return void ask('microphone', { explicit: true });
    }
    if (held !== hold) return;
    pauseVoice();
    const recording = await startRecording((reading) => hear(hold, reading));
    if (held !== hold) return void (await recording.stop());
    hold.recording = recording;
    holdQuiet('voice', true);
    feedback('select');
    state.setState({ recording: true });
  }

  function end(wanted: boolean): void {
    const hold = held;
    const keep = wanted && !state.getState().armed;
    held = null;
    state.setState(IDLE);
    if (!hold?.recording) return;
    holdQuiet('voice', false);
    microphoneFree = hold.recording.stop().then((result) => {
      if (!keep) return;
      if (!result || result.ms < VOICE_MIN_SEC * 1000) return onOutcome('tooShort');
      const durationSec = Math.min(VOICE_MAX_SEC, Math.round(result.ms / 1000));
      onOutcome({ uri: result.file.uri, durationSec, waveform: peaks(hold.levels) });
    });
  }

  return {
    state,
    /** Replaces the listener before it. */
    onOutcome(listener: typeof onOutcome): void {
      onOutcome = listener;
    },
    press(): void {
      if (held?.recording) return;
      const hold: Hold = { levels: [] };
      held = hold;
      microphoneFree = microphoneFree.then(() => start(hold)).catch(() => onOutcome('failed'));
    },
    /** `distance` from the touch towards the start side. */
    slide(distance: number): void {
      const armed = distance > CANCEL_PAST;
      if (!held?.recording || armed === state.getState().armed) return;
      if (armed) feedback('select');
      state.setState({ armed });
    },
    lift: () => end(true),
    cancel: () => end(false),
  };
}
