import type { ReactNode } from 'react';

import type { ProfileCard } from '@/core/wire/discover';

/** Something that stands among the people. */
export interface Extra {
  /** The index of the card it follows; −1 puts it before the first. */
  after: number;
  key: string;
  node: ReactNode;
}

/** A person, an extra or, with neither, the end. */
export interface Row {
  key: string;
  /** That of its card, or of the card above. */
  cardIndex: number;
  card?: ProfileCard;
  extra?: Extra;
}

/** Where the member is in the feed. */
export interface FeedPlace {
  index: number;
  row: 'card' | 'extra' | 'end';
  extra?: string;
}

/**
 * A row known by its key, so that it stays current when others come or go above it; or the person
 * at an index of the deck. `orHead` prefers an extra that has come to stand before everybody.
 */
export type Spot = { key: string; row: number } | { person: number; orHead?: boolean };

/** How far apart the stops inside a tall row are. */
const STEP = 6;

export function rowsOf(cards: readonly ProfileCard[], extras: readonly Extra[]): Row[] {
  const following = (index: number) =>
    extras
      .filter(({ after }) => after === index)
      .map((extra) => ({ key: `extra-${extra.key}`, cardIndex: index, extra }));
  return [
    ...following(-1),
    ...cards.flatMap((card, index) => [{ key: card.id, cardIndex: index, card }, ...following(index)]),
    // A new row for every last card: a member who waits at the end must not be carried past those who come.
    { key: `end-${cards.at(-1)?.id}`, cardIndex: cards.length - 1 },
  ];
}

/** Where each row begins, and last where the list ends. An extra takes no room until it has drawn something. */
export function edgesOf(rows: readonly Row[], heights: Record<string, number>, viewport: number): number[] {
  const edges = [0];
  for (const { key, extra } of rows) {
    const height = heights[key] ?? 0;
    edges.push(edges[edges.length - 1] + (extra && !height ? 0 : Math.max(viewport, height)));
  }
  return edges;
}

/** The last row that begins at or above `y`. */
export function rowAt(edges: readonly number[], y: number): number {
  'worklet';
  let row = edges.length - 2;
  while (row > 0 && edges[row] > y) row--;
  return row;
}

export const showsHead = (rows: readonly Row[], edges: readonly number[]): boolean =>
  rows[0].extra !== undefined && edges[1] > 0;

/** A row that has gone gives way to the one in its place, a person who isn't there to the first row. */
export function rowFor(spot: Spot, rows: readonly Row[], edges: readonly number[]): number {
  const withRoom = (row: number) => rowAt(edges, edges[Math.max(0, row)]);
  if ('key' in spot) {
    const known = rows.findIndex(({ key }) => key === spot.key);
    return withRoom(known < 0 ? Math.min(spot.row, rows.length - 1) : known);
  }
  if (spot.orHead && showsHead(rows, edges)) return 0;
  return withRoom(rows.findIndex(({ card, cardIndex }) => card && cardIndex === spot.person));
}

/** The top of every row, and small steps inside a tall one down to its very end. */
export function stopsOf(edges: readonly number[], viewport: number): number[] {
  const stops: number[] = [];
  for (let row = 0; row < edges.length - 1; row++) {
    const last = edges[row + 1] - viewport;
    if (last < edges[row]) continue;
    for (let y = edges[row]; y < last; y += STEP) stops.push(y);
    stops.push(last);
  }
  return stops;
}

export function placeOf({ cardIndex, card, extra }: Row, cardCount: number): FeedPlace {
  if (extra) return { index: Math.min(cardCount - 1, cardIndex + 1), row: 'extra', extra: extra.key };
  return { index: Math.max(0, cardIndex), row: card ? 'card' : 'end' };
}

/** The end of a deck of one has the index 0 too. */
export const isAtFirst = ({ index, row }: FeedPlace): boolean => row === 'card' && index === 0;

/** Whom the bar acts on: the person on screen or, from the card about the own profile, the one just above. */
export function targetAt(
  place: FeedPlace,
  cards: readonly ProfileCard[],
  extras: readonly Extra[],
): ProfileCard | undefined {
  if (place.row === 'card') return cards[place.index];
  const about = place.extra === 'about' && extras.find(({ key }) => key === place.extra);
  return about ? cards[about.after] : undefined;
}
