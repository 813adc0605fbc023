import type { InfiniteData } from '@tanstack/react-query';

import type { Paginated } from '@/core/wire/common';
import { LEDGER_TYPES, type LedgerEntry } from '@/core/wire/points';

type Page = Paginated<LedgerEntry>;
export type HeldPages = InfiniteData<Page, string | null>;

/**
 * The entries of all pages, each once: a further page repeats some when points came in since the one before it. A type
 * that this build doesn't know is left out.
 */
export function entriesOf(held: HeldPages | undefined): LedgerEntry[] {
  const entries = new Map<string, LedgerEntry>();
  for (const entry of held?.pages.flatMap(({ items }) => items) ?? [])
    if (!entries.has(entry.id) && LEDGER_TYPES.includes(entry.type)) entries.set(entry.id, entry);
  return [...entries.values()];
}

const isFinal = (entries: LedgerEntry[]) => entries.every(({ state }) => state !== 'pending');

/**
 * Reads a page of the history, or takes it from those at hand: what has locked in never changes, so after an earning
 * only the first page is asked for, however many are held.
 */
export async function readPage(
  cursor: string | null,
  held: HeldPages | undefined,
  ask: (cursor: string | null) => Promise<Page>,
): Promise<Page> {
  const known = cursor === null ? undefined : held?.pages[held.pageParams.indexOf(cursor)];
  if (known && isFinal(known.items)) return known;
  const fresh = await ask(cursor);
  return cursor === null ? joined(fresh, held?.pages ?? []) : fresh;
}

/** Ends the first page where a held one ends, so that those after it still follow. */
function joined(fresh: Page, held: Page[]): Page {
  const last = fresh.items.at(-1)?.id;
  const page = held.find(({ items }) => items.some(({ id }) => id === last));
  if (!page) return fresh;
  const rest = page.items.slice(page.items.findIndex(({ id }) => id === last) + 1);
  return isFinal(rest) ? { items: [...fresh.items, ...rest], nextCursor: page.nextCursor } : fresh;
}
