import type { LocationObject } from 'expo-location';

import type { Fix } from './types';

export type { Fix };

const load = () => import('expo-location');

function fixOf({ coords, timestamp }: LocationObject): Fix {
  return {
    lat: coords.latitude,
    lng: coords.longitude,
    accuracy: coords.accuracy,
    at: timestamp,
  };
}

/** The position the phone already knows, no older than maxAge milliseconds. */
export async function lastFix({ maxAge }: { maxAge: number }): Promise<Fix | null> {
  try {
    const position = await (await load()).getLastKnownPositionAsync({ maxAge });
    return position && fixOf(position);
  } catch {
    return null;
  }
}

/** A fresh, precise position; null when none comes in time, for whatever reason. */
export async function currentFix({ timeoutMs }: { timeoutMs: number }): Promise<Fix | null> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<null>((resolve) => {
    timer = setTimeout(() => resolve(null), timeoutMs);
  });
  try {
    return await Promise.race([takeFix(), late]);
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}

async function takeFix(): Promise<Fix> {
  const service = await load();
  const position = await service.getCurrentPositionAsync({
    accuracy: service.Accuracy.High,
    // The app also looks by itself, and then no system dialog may come up.
    mayShowUserSettingsDialog: false,
  });
  return fixOf(position);
}
