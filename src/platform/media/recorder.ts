import { requireNativeModule } from 'expo';
import { RecordingPresets, type NativeAudioModule } from 'expo-audio';

import { onAppPhase } from '../lifecycle';
import type { RecorderReading, Recording } from '../types';
import { holdVoiceMode, releaseVoiceMode } from './voice-mode';

export type { RecorderReading, Recording };

const { extension, sampleRate, android } = RecordingPresets.HIGH_QUALITY;
/** The native recorder takes its platform's options beside the common ones. */
const VOICE = {
  extension,
  sampleRate,
  ...android,
  numberOfChannels: 1,
  bitRate: 64_000,
  isMeteringEnabled: true,
};

/** Records a voice and reports every 100 ms until it is stopped. A failed start leaves nothing open. */
export async function startRecording(onReading: (reading: RecorderReading) => void): Promise<Recording> {
  // The library itself gives a recorder only to a component, for as long as that lives.
  const recorder = new (requireNativeModule<NativeAudioModule>('ExpoAudio').AudioRecorder)(VOICE);
  const close = () => {
    recorder.release();
    releaseVoiceMode(recorder);
  };
  try {
    await holdVoiceMode(recorder, { recording: true });
    await recorder.prepareToRecordAsync();
    recorder.record();
  } catch (error) {
    close();
    throw error;
  }

  function report(left = false) {
    const { durationMillis, metering, isRecording } = recorder.getStatus();
    onReading({ ms: durationMillis, level: metering ?? null, cut: left || !isRecording });
  }
  const meter = setInterval(report, 100);
  // The library itself goes on with what it had to pause when the member left, also behind the lock.
  const unwatch = onAppPhase((phase) => phase === 'background' && report(true));

  async function finish() {
    clearInterval(meter);
    unwatch();
    try {
      // A stopped recorder has forgotten its length.
      const ms = recorder.getStatus().durationMillis;
      await recorder.stop();
      return recorder.uri ? { file: { uri: recorder.uri, name: 'voice.m4a', type: 'audio/mp4' }, ms } : null;
    } catch {
      return null;
    } finally {
      close();
    }
  }

  let result: ReturnType<Recording['stop']> | undefined;
  return { stop: () => (result ??= finish()) };
}
