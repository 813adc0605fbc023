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

export interface Resting {
  /** Heights of what the sheet holds about the chosen place, null when none is chosen. */
  spot: { head: number; body: number } | null;
  manual: boolean;
  loading: boolean;
  empty: boolean;
}

export function peekOf({ spot, manual, loading, empty }: Resting): number {
  // With the grab handle above them and some air below; both grow with the phone's text size.
  if (spot) return Math.max(380, 43 + spot.head + spot.body + 24);
  if (manual) return PEEK.manual;
  if (loading) return PEEK.loading;
  return empty ? PEEK.empty : PEEK.people;
}
