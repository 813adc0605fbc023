import { logSim, sim } from '../sim';
import type { RecorderReading, Recording } from '../types';

export type { RecorderReading, Recording };

const SILENCE_DB = -160;

export async function startRecording(onReading: (reading: RecorderReading) => void): Promise<Recording> {
  if (sim.microphone === 'busy') throw new Error('The microphone is in use');
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const context = new AudioContext();
  logSim('microphone open');
  const close = () => {
    for (const track of stream.getTracks()) track.stop();
    void context.close();
    logSim('microphone closed');
  };
  try {
    return record(stream, context, onReading, close);
  } catch (error) {
    close();
    throw error;
  }
}

function record(
  stream: MediaStream,
  context: AudioContext,
  onReading: (reading: RecorderReading) => void,
  close: () => void,
): Recording {
  const level = levelMeter(stream, context);
  const recorder = new MediaRecorder(stream, { audioBitsPerSecond: 64_000 });
  const sound = new Promise<Blob>((resolve) => (recorder.ondataavailable = ({ data }) => resolve(data)));
  recorder.start();
  const began = performance.now();
  const length = () => performance.now() - began;

  const meter = setInterval(() => {
    const cut = recorder.state !== 'recording' || sim.microphone === 'busy' || sim.phase === 'background';
    onReading({ ms: length(), level: level(), cut });
  }, 100);

  async function finish() {
    clearInterval(meter);
    const ms = length();
    recorder.stop();
    const blob = await sound;
    close();
    return blob.size
      ? { file: { uri: URL.createObjectURL(blob), name: 'voice.m4a', type: blob.type }, ms }
      : null;
  }

  let result: ReturnType<Recording['stop']> | undefined;
  return { stop: () => (result ??= finish()) };
}

/** The peak of about the last tenth of a second, as the phone gives it. */
function levelMeter(stream: MediaStream, context: AudioContext): () => number {
  const analyser = new AnalyserNode(context, { fftSize: 4096 });
  context.createMediaStreamSource(stream).connect(analyser);
  const samples = new Float32Array(analyser.fftSize);
  return () => {
    analyser.getFloatTimeDomainData(samples);
    const peak = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
    return Math.max(SILENCE_DB, 20 * Math.log10(Math.min(1, peak)));
  };
}
