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
  /** Of the chosen place's part of the sheet, null when none is chosen. */
  spotHeight: number | null;
  manual: boolean;
  loading: boolean;
  empty: boolean;
}

export function peekOf({ spotHeight, manual, loading, empty }: Resting): number {
  if (spotHeight !== null) return Math.max(380, 90 + spotHeight + 24);
  if (manual) return PEEK.manual;
  if (loading) return PEEK.loading;
  return empty ? PEEK.empty : PEEK.people;
}
