import { onSim, sim } from './sim';
import type { ScreenCapture } from './types';

/** A browser can neither block a screenshot nor notice one: both are simulated. */
export async function loadScreenCapture(): Promise<ScreenCapture | null> {
  const holders = new Set<string>();
  const tell = () => void (sim.captureBlocked = holders.size > 0);
  return {
    async block(key) {
      holders.add(key);
      tell();
    },
    async allow(key) {
      holders.delete(key);
      tell();
    },
    onScreenshot: (fn) => onSim('screenshot', fn),
  };
}
