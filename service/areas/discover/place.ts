import type { DeckBasis } from '@/core/wire/discover';

import type { Service } from '../../kit/service';
import {
  cityById,
  distanceKm,
  locationOf,
  runningTrip,
  standpointOf,
  whereaboutsOf,
} from '../location/location';
import type { Member } from '../members';

/** What the member's distances are counted from. */
export function basisOf(service: Service, member: Member): DeckBasis {
  const { cityId, fix } = standpointOf(service, member);
  const city = cityById(cityId);
  const names = { cityName: city?.name ?? null, cityNameEn: city?.nameEn ?? null };
  if (runningTrip(service, member)) return { source: 'travel', stale: false, ...names };
  const { source, stale } = locationOf(service, member);
  return { source: city || fix ? source : 'none', stale, ...names };
}

/** For ordering only; without a position of the viewer's phone it runs from city to city. */
export function kmBetween(service: Service, viewer: Member, person: Member): number {
  const from = standpointOf(service, viewer);
  const to = whereaboutsOf(person);
  const here = from.fix ?? cityById(from.cityId);
  const there = (from.fix && to.fix) ?? cityById(to.cityId);
  return here && there ? distanceKm(here, there) : Number.MAX_VALUE;
}
