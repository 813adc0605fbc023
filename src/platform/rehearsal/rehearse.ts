import { onSim, sim } from '../sim';
import type { LivenessSample } from '../types';
import { drawFaces } from './drawn-face';
import { HZ, samplesOf } from './face-traces';

/** Plays the simulated face over and over until the signal ends it; on `canvas` too, where no camera shows a real one. */
export function rehearse(
  onSample: (sample: LivenessSample) => void,
  canvas: HTMLCanvasElement | null,
  signal: AbortSignal,
): void {
  let timer: ReturnType<typeof setInterval> | undefined;
  let t = 0;

  function play() {
    const { trace, speed = 1 } = sim.face ?? {};
    const samples = trace ? samplesOf(trace) : [...samplesOf('turn'), ...samplesOf('blink')];
    let at = 0;
    clearInterval(timer);
    timer = setInterval(
      () => {
        const sample = { ...samples[at++ % samples.length], t: (t += 1000 / HZ) };
        if (canvas) drawFaces(canvas, sample);
        onSample(sample);
      },
      1000 / HZ / speed,
    );
  }

  play();
  const unwatch = onSim('face', play);
  signal.addEventListener('abort', () => {
    clearInterval(timer);
    unwatch();
  });
}
