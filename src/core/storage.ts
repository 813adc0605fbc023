import { openStore, type KeyValueStore } from '@/platform/storage/kv-store';

/** Belongs to the phone and survives sign-out. */
export const devicePrefs = openStore('quorel.device');

/** Belongs to the signed-in member; cleared whole when the member leaves. */
export const accountCache = openStore('quorel.account');

/** Waits out a lapsed sign-in for its member; cleared whole when the member is forgotten. */
export const keptForMember = openStore('quorel.kept');

const kindOf = (value: unknown) => (Array.isArray(value) ? 'array' : typeof value);

/** What an earlier version of the app has stored may lack a field by now, or be something else altogether. */
export function completed<T>(stored: unknown, fallback: T): T {
  if (stored === null || fallback === null || fallback === undefined) return (stored ?? fallback) as T;
  if (kindOf(stored) !== kindOf(fallback)) return fallback;
  return kindOf(fallback) === 'object' ? { ...fallback, ...(stored as T) } : (stored as T);
}

export function readJSON<T>(store: KeyValueStore, key: string, fallback: T): T {
  const text = store.getString(key);
  if (!text) return fallback;
  try {
    return completed(JSON.parse(text) ?? undefined, fallback);
  } catch {
    return fallback;
  }
}

export function writeJSON(store: KeyValueStore, key: string, value: unknown): void {
  store.set(key, JSON.stringify(value));
}
