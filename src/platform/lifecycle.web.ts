import { onSim, sim } from './sim';
import type { AppPhase } from './types';

export type { AppPhase };

export function appPhase(): AppPhase {
  if (sim.phase) return sim.phase;
  return globalThis.document?.visibilityState === 'hidden' ? 'background' : 'active';
}

export function onAppPhase(fn: (phase: AppPhase) => void): () => void {
  let last = appPhase();
  const check = () => {
    const phase = appPhase();
    if (phase === last) return;
    last = phase;
    fn(phase);
  };
  const endSim = onSim('phase', check);
  globalThis.document?.addEventListener('visibilitychange', check);
  return () => {
    endSim();
    globalThis.document?.removeEventListener('visibilitychange', check);
  };
}
