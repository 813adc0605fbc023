import type { Acceleration, Tilt } from './types';

export type { Acceleration, Tilt };

/** Runs until the returned function is called; a phone without the sensor stays silent. */
export function watchTilt(everyMs: number, fn: (tilt: Tilt) => void): () => void {
  return watch(async () => {
    const { DeviceMotion } = await import('expo-sensors');
    DeviceMotion.setUpdateInterval(everyMs);
    return DeviceMotion.addListener(({ rotation }) => {
      // Missing until the sensor has warmed up.
      if (rotation) fn({ beta: rotation.beta, gamma: rotation.gamma });
    });
  });
}

export function watchAcceleration(everyMs: number, fn: (now: Acceleration) => void): () => void {
  return watch(async () => {
    const { Accelerometer } = await import('expo-sensors');
    Accelerometer.setUpdateInterval(everyMs);
    return Accelerometer.addListener(({ x, y, z }) => fn({ x, y, z }));
  });
}

function watch(start: () => Promise<{ remove: () => void }>): () => void {
  let ended = false;
  let subscription: { remove: () => void } | undefined;
  start().then(
    (started) => {
      if (ended) started.remove();
      else subscription = started;
    },
    () => {},
  );
  return () => {
    ended = true;
    subscription?.remove();
  };
}
