const memory = new Map<string, string>();

/** Null where there is no localStorage (unit tests) or the member's browser forbids it. */
function local(): Storage | null {
  try {
    return globalThis.localStorage ?? null;
  } catch {
    return null;
  }
}

/** localStorage, and memory where there is none. */
export const browserStorage = {
  get(key: string): string | null {
    const storage = local();
    return storage ? storage.getItem(key) : (memory.get(key) ?? null);
  },
  set(key: string, value: string): void {
    const storage = local();
    if (storage) storage.setItem(key, value);
    else memory.set(key, value);
  },
  remove(key: string): void {
    local()?.removeItem(key);
    memory.delete(key);
  },
  keys(): string[] {
    const storage = local();
    return storage ? Object.keys(storage) : [...memory.keys()];
  },
};
