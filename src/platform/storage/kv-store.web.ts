import { browserStorage } from './browser-storage';
import type { KeyValueStore } from '../types';

export type { KeyValueStore };

/** A value is kept as one letter for its type, a colon and its text: "s:fa", "b:true", "n:12". */
export function openStore(id: string): KeyValueStore {
  const prefix = `${id}/`;

  function read(type: 's' | 'b' | 'n', key: string): string | undefined {
    const entry = browserStorage.get(prefix + key);
    return entry?.startsWith(`${type}:`) ? entry.slice(2) : undefined;
  }

  return {
    getString: (key) => read('s', key),
    getBoolean(key) {
      const text = read('b', key);
      return text === 'true' ? true : text === 'false' ? false : undefined;
    },
    getNumber(key) {
      const number = parseFloat(read('n', key) ?? '');
      return Number.isNaN(number) ? undefined : number;
    },
    set: (key, value) => browserStorage.set(prefix + key, `${(typeof value)[0]}:${value}`),
    remove: (key) => browserStorage.remove(prefix + key),
    clearAll() {
      for (const key of browserStorage.keys()) {
        if (key.startsWith(prefix)) browserStorage.remove(key);
      }
    },
  };
}
