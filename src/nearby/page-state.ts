import type { NearbyPage, NearbyPerson } from '@/core/wire/nearby';

/** How much of the lowered sheet shows, which is what the map leaves free. */
const PEEK = { manual: 300, empty: 270, loading: 250, people: 232 };

export const peopleOf = (page: NearbyPage | undefined): NearbyPerson[] =>
  page?.bands.flatMap(({ people }) => people) ?? [];

/** Nobody has chosen a place here, and nobody is around. */
export const isEmpty = (page: NearbyPage | undefined): boolean =>
  page !== undefined && page.end !== 'daily_limit' && !page.spots.length && !peopleOf(page).length;

/** The sheet under a map of the page before; what shows now may take more. */
export const mapReserve = (manual: boolean, page: NearbyPage | undefined): number =>
  manual ? PEEK.manual : isEmpty(page) ? PEEK.empty : PEEK.people;

/** Height of the grip above the sheet's head. */
const HANDLE = 43;
/** In large text the sheet takes no larger share of the screen: the rest is for the map. */
const MOST = 0.6;

export interface Resting {
  /** Heights of what the sheet holds; they grow with the phone's text size. */
  head: number;
  body: number;
  /** The whole height that it could take. */
  full: number;
  spot: boolean;
  manual: boolean;
  loading: boolean;
  empty: boolean;
}

export function peekOf({ head, body, full, spot, manual, loading, empty }: Resting): number {
  const content = HANDLE + head + body;
  if (spot) return Math.max(380, content + 24);
  const usual = manual ? PEEK.manual : loading ? PEEK.loading : empty ? PEEK.empty : PEEK.people;
  return Math.max(usual, Math.min(content, Math.round(full * MOST)));
}
