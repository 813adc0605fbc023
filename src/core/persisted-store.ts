import { create, type StoreApi, type UseBoundStore } from 'zustand';

import { devicePrefs, readJSON, writeJSON } from './storage';

type Save<Fields> = (change: Partial<Fields>) => void;

/** An observable store whose fields live under one key of the phone's store. */
export function createPersisted<Fields extends object, Setters extends object>(
  key: string,
  defaults: Fields,
  setters: (save: Save<Fields>) => Setters,
): UseBoundStore<StoreApi<Fields & Setters>> {
  const names = Object.keys(defaults) as (keyof Fields)[];

  return create<Fields & Setters>((set, get) => {
    const save: Save<Fields> = (change) => {
      const record: Partial<Fields> = {};
      for (const name of names) record[name] = get()[name];
      writeJSON(devicePrefs, key, { ...record, ...change });
      set(change as Partial<Fields & Setters>);
    };
    const stored = readJSON<Partial<Fields>>(devicePrefs, key, {});
    return { ...defaults, ...stored, ...setters(save) };
  });
}
