import { expect, test, vi } from 'vitest';

import type { LedgerEntry } from '@/core/wire/points';

import { entriesOf, readPage, type HeldPages } from './held-pages';

const entries = (...ids: string[]) =>
  ids.map((id) => ({ id, state: id === 'today' ? 'pending' : 'locked' }) as LedgerEntry);
const ids = ({ items }: { items: LedgerEntry[] }) => items.map(({ id }) => id).join('');

const held: HeldPages = {
  pages: [
    { items: entries('f', 'e'), nextCursor: 'after e' },
    { items: entries('d', 'c'), nextCursor: 'after c' },
    { items: entries('b', 'a'), nextCursor: null },
  ],
  pageParams: [null, 'after e', 'after c'],
};

/** Reads all pages anew, as a refresh does. */
async function refresh(first: string[], nextCursor: string | null) {
  const ask = vi.fn(async (cursor: string | null) =>
    cursor === null
      ? { items: entries(...first), nextCursor }
      : { items: entries(`(${cursor})`), nextCursor: null },
  );
  let read = '';
  let cursor: string | null = null;
  do {
    const page = await readPage(cursor, held, ask);
    read += ids(page);
    cursor = page.nextCursor;
  } while (cursor);
  return { read, requests: ask.mock.calls.length };
}

test('a new entry costs one request, and none is missed or shown twice', async () => {
  expect(await refresh(['g', 'f'], 'after f')).toEqual({ read: 'gfedcba', requests: 1 });
  expect(await refresh(['h', 'g', 'f', 'e', 'd'], 'after d')).toEqual({ read: 'hgfedcba', requests: 1 });
});

test('after more news than a page holds everything is read', async () => {
  expect(await refresh(['k', 'j'], 'after j')).toEqual({ read: 'kj(after j)', requests: 2 });
});

test('an entry that two pages have stands once, one of a later service’s type nowhere', () => {
  const entry = (id: string, type: string) => ({ id, type }) as LedgerEntry;
  const pages = [
    { items: [entry('c', 'EARN'), entry('b', 'EARN')], nextCursor: '2' },
    { items: [entry('b', 'EARN'), entry('gift', 'GIFT_CARD'), entry('a', 'EXPIRY')], nextCursor: null },
  ];
  expect(entriesOf({ pages, pageParams: [null, '2'] }).map(({ id }) => id)).toEqual(['c', 'b', 'a']);
});
