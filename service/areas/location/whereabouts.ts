import { perMember, type Member } from '../members';

export interface Position {
  lat: number;
  lng: number;
}

export interface Whereabouts {
  source: 'device' | 'city' | null;
  cityId: number | null;
  updatedAt: number;
  /** The phone's last position, roughly; never shown to anyone else. */
  fix: Position | null;
  /** In metres, as far as the phone knew. */
  accuracy?: number;
}

/** Parts of a degree, each about a kilometre. */
const GRID = 100;

export const whereaboutsOf = perMember<Whereabouts>('location', () => ({
  source: null,
  cityId: null,
  updatedAt: 0,
  fix: null,
}));

const rough = (degrees: number) => Math.round(degrees * GRID) / GRID;

/**
 * Only the part of town is kept. From their bands, asked for from many places, anybody could work out where
 * someone is; so they learn this much and no more. Chance instead of a grid would average out.
 */
export function keepFix(member: Member, { lat, lng }: Position): void {
  whereaboutsOf(member).fix = { lat: rough(lat), lng: rough(lng) };
}

/** Whoever stops sharing stays in their city; nothing else of the last position is used any more. */
export function forgetFix(member: Member): void {
  const place = whereaboutsOf(member);
  place.fix = null;
  if (place.source === 'device') place.source = 'city';
}
