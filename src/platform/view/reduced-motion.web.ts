import { onSim, sim } from '../sim';

const query = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)');

export function isReducedMotion(): boolean {
  return sim.reducedMotion ?? query?.matches ?? false;
}

export function onReducedMotion(fn: (on: boolean) => void): () => void {
  const tell = () => fn(isReducedMotion());
  const endSim = onSim('reducedMotion', tell);
  query?.addEventListener('change', tell);
  return () => {
    endSim();
    query?.removeEventListener('change', tell);
  };
}
