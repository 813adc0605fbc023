import { IS_DEV } from '../app-info';
import { browserStorage } from './browser-storage';

// A browser has no safe place for a secret: only a page under trial keeps it over a reload.
const PREFIX = 'quorel.secret/';
const memory = new Map<string, string>();

export const secureStore = {
  async get(key: string): Promise<string | null> {
    return IS_DEV ? browserStorage.get(PREFIX + key) : (memory.get(key) ?? null);
  },
  async set(key: string, value: string): Promise<void> {
    if (IS_DEV) browserStorage.set(PREFIX + key, value);
    else memory.set(key, value);
  },
  async remove(key: string): Promise<void> {
    if (IS_DEV) browserStorage.remove(PREFIX + key);
    else memory.delete(key);
  },
};
