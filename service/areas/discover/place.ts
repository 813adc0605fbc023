import { DISTANCE_BANDS, type DistanceBand } from '@/core/wire/common';
import type { DeckBasis } from '@/core/wire/discover';

import type { Service } from '../../kit/service';
import { cityById, distanceKm, locationOf, runningTrip, standpointOf } from '../location/location';
import { whereaboutsOf, type Whereabouts } from '../location/whereabouts';
import type { Member } from '../members';

type Place = Pick<Whereabouts, 'cityId' | 'fix'>;

const NEAR: [km: number, band: DistanceBand][] = [
  [2, 'lt2'],
  [5, 'lt5'],
  [15, 'lt15'],
];

/** What the member's distances are counted from. */
export function basisOf(service: Service, member: Member): DeckBasis {
  const { cityId, fix } = standpointOf(service, member);
  const city = cityById(cityId);
  const names = { cityName: city?.name ?? null, cityNameEn: city?.nameEn ?? null };
  if (runningTrip(service, member)) return { source: 'travel', stale: false, ...names };
  const { source, stale } = locationOf(service, member);
  return { source: city || fix ? source : 'none', stale, ...names };
}

/** How far apart the two are; nearer than a city only when both phones have said where they are. */
export function bandBetween(from: Place, to: Place): DistanceBand | null {
  const km = from.fix && to.fix ? distanceKm(from.fix, to.fix) : Infinity;
  const near = NEAR.find(([limit]) => km < limit);
  if (near) return near[1];
  if (from.cityId === null || to.cityId === null) return null;
  return from.cityId === to.cityId ? 'same_city' : 'other_city';
}

export const bandOf = (service: Service, viewer: Member, person: Member): DistanceBand | null =>
  bandBetween(standpointOf(service, viewer), whereaboutsOf(person));

/**
 * For ordering, nearest first: band by band, and other cities by their own distance. Anything finer, and
 * a person's place in the list would tell where they are.
 */
export function farness(service: Service, viewer: Member, person: Member): number {
  const band = bandOf(service, viewer, person);
  if (!band) return Number.MAX_VALUE;
  const here = cityById(standpointOf(service, viewer).cityId);
  const there = cityById(whereaboutsOf(person).cityId);
  return (
    DISTANCE_BANDS.indexOf(band) + (band === 'other_city' && here && there ? distanceKm(here, there) : 0)
  );
}
