import { onSim, sim } from './sim';
import type { Acceleration, Tilt } from './types';

export type { Acceleration, Tilt };

const RADIANS = Math.PI / 180;
const GRAVITY = 9.80665;

/** Runs until the returned function is called. */
export function watchTilt(everyMs: number, fn: (tilt: Tilt) => void): () => void {
  const endSim = onSim('tilt', () => sim.tilt && fn(sim.tilt));
  const end = watch('deviceorientation', everyMs, ({ beta, gamma }) => {
    if (beta !== null && gamma !== null) fn({ beta: beta * RADIANS, gamma: gamma * RADIANS });
  });
  return () => {
    endSim();
    end();
  };
}

export function watchAcceleration(everyMs: number, fn: (now: Acceleration) => void): () => void {
  const endSim = onSim('acceleration', () => sim.acceleration && fn(sim.acceleration));
  const end = watch('devicemotion', everyMs, ({ accelerationIncludingGravity: now }) => {
    // Computers send one event without values.
    if (typeof now?.x !== 'number') return;
    fn({ x: now.x / GRAVITY, y: (now.y ?? 0) / GRAVITY, z: (now.z ?? 0) / GRAVITY });
  });
  return () => {
    endSim();
    end();
  };
}

/** The browser sets the pace itself: what comes too early is left out. */
function watch<K extends 'deviceorientation' | 'devicemotion'>(
  name: K,
  everyMs: number,
  fn: (event: WindowEventMap[K]) => void,
): () => void {
  let next = 0;
  const listen = (event: WindowEventMap[K]) => {
    if (event.timeStamp < next) return;
    next = event.timeStamp + everyMs;
    fn(event);
  };
  globalThis.addEventListener?.(name, listen);
  return () => globalThis.removeEventListener?.(name, listen);
}
