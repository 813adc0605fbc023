import { useState } from 'react';

import { isBlankQuery, searchFold } from '@/core/search-fold';
import { accountCache, readJSON, writeJSON } from '@/core/storage';

const RECENTS_MAX = 8;
const MAX_LENGTH = 100;

/** Never ends in half a character: such a text can't be sent. */
const clean = (query: string): string =>
  query
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, MAX_LENGTH)
    .replace(/[\ud800-\udbff]$/, '')
    .trimEnd();

export function removeRecent(recents: readonly string[], query: string): string[] {
  const gone = searchFold(query);
  return recents.filter((recent) => searchFold(recent) !== gone);
}

export function addRecent(recents: readonly string[], query: string, max = RECENTS_MAX): string[] {
  const added = clean(query);
  return isBlankQuery(added) ? [...recents] : [added, ...removeRecent(recents, added)].slice(0, max);
}

/** Whatever was stored, as a list that keeps the rules. */
export function readRecents(value: unknown, max = RECENTS_MAX): string[] {
  if (!Array.isArray(value)) return [];
  return value
    .filter((entry) => typeof entry === 'string')
    .reduceRight<string[]>((recents, entry) => addRecent(recents, entry, Infinity), [])
    .slice(0, max);
}

/** The latest queries of one kind of search, newest first; they belong to the account. */
export function useSearchRecents(scope: string) {
  const key = `search.recents.${scope}`;
  const stored = () => readRecents(readJSON<unknown>(accountCache, key, []));
  const [recents, setRecents] = useState(stored);

  function save(next: string[]) {
    if (next.length) writeJSON(accountCache, key, next);
    else accountCache.remove(key);
    setRecents(next);
  }

  return {
    recents,
    // Another screen may have added to the list since this one read it.
    add: (query: string) => save(addRecent(stored(), query)),
    remove: (query: string) => save(removeRecent(stored(), query)),
    clear: () => save([]),
  };
}
