import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';

type Table = Record<string, unknown>;

const SAVE_AFTER_MS = 1_000;

const upToDate = new WeakSet<object>();

/** A record of plain data, made when it is first asked for. One from an earlier start gets the fields added since. */
export function recordIn<T extends object>(table: Table, key: string, initial: () => T): T {
  const kept = table[key] as T | undefined;
  if (kept && upToDate.has(kept)) return kept;
  const record = Object.assign(initial(), kept);
  upToDate.add(record);
  table[key] = record;
  return record;
}

/** Plain data in memory; with a file, also kept between starts. */
export function createStore(file?: string) {
  const tables = new Map<string, Table>();
  if (file && existsSync(file)) {
    const kept = JSON.parse(readFileSync(file, 'utf8')) as Record<string, Table>;
    for (const [name, rows] of Object.entries(kept)) Object.assign(table(name), rows);
  }
  let timer: NodeJS.Timeout | undefined;

  /** Ids come from outside, so a row named "constructor" must not be found. */
  function table(name: string): Table {
    const rows = tables.get(name) ?? (Object.create(null) as Table);
    tables.set(name, rows);
    return rows;
  }

  function save() {
    clearTimeout(timer);
    timer = undefined;
    if (!file) return;
    // A stop in the middle of writing must not cost what was there.
    writeFileSync(`${file}.new`, JSON.stringify(Object.fromEntries(tables)));
    renameSync(`${file}.new`, file);
  }

  return {
    table: <T>(name: string) => table(name) as Record<string, T>,
    save,
    saveSoon: () => {
      if (file) timer ??= setTimeout(save, SAVE_AFTER_MS);
    },
  };
}
