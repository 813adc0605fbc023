import { openStore, type KeyValueStore } from '@/platform/storage/kv-store';

/** Belongs to the phone and survives sign-out. */
export const devicePrefs = openStore('quorel.device');

/** Belongs to the signed-in member; cleared whole when the member leaves. */
export const accountCache = openStore('quorel.account');

/** Waits out a lapsed sign-in for its member; cleared whole when the member is forgotten. */
export const keptForMember = openStore('quorel.kept');

export function readJSON<T>(store: KeyValueStore, key: string, fallback: T): T {
  const text = store.getString(key);
  if (!text) return fallback;
  try {
    return JSON.parse(text) as T;
  } catch {
    return fallback;
  }
}

export function writeJSON(store: KeyValueStore, key: string, value: unknown): void {
  store.set(key, JSON.stringify(value));
}
