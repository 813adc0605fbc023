import { IS_DEV } from '../app-info';
import { browserStorage } from './browser-storage';

// A browser has no safe place for a secret: only a page under trial keeps it over a reload.
const PREFIX = 'quorel.secret/';
const memory = new Map<string, string>();

export async function readSecret(key: string): Promise<string | null> {
  return IS_DEV ? browserStorage.get(PREFIX + key) : (memory.get(key) ?? null);
}

export async function writeSecret(key: string, value: string): Promise<void> {
  if (IS_DEV) browserStorage.set(PREFIX + key, value);
  else memory.set(key, value);
}

export async function removeSecret(key: string): Promise<void> {
  if (IS_DEV) browserStorage.remove(PREFIX + key);
  else memory.delete(key);
}
