import { searchFilter } from '@/core/search-fold';
import type { MyProfile, Place, PlaceSearch } from '@/core/wire/profile';
import { MAX_PLACES, type PlaceKind } from '@/core/wire/profile-options';

import { anything, fieldsOf, integer, listOf, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import type { PlacedCity } from '../location/cities';
import { cityById } from '../location/location';
import { whereaboutsOf, type Position } from '../location/whereabouts';
import { signedIn } from '../members';
import { profileOf, toldBy } from '../profile';
import { KNOWN_PLACES, KNOWN_POSITIONS } from './known-places';

const MAX_FOUND = 12;

/** Stands in for the outside map provider, which finds these in every city. */
const EVERYWHERE: [PlaceKind, fa: string, en: string][] = [
  ['park', 'پارک شهر', 'City Park'],
  ['cafe', 'کافه‌ی میدان', 'Square Café'],
  ['library', 'کتابخانه‌ی مرکزی', 'Central Library'],
  ['bookshop', 'کتاب‌فروشی مرکزی', 'Central Bookshop'],
  ['cinema', 'سینما بهمن', 'Bahman Cinema'],
  ['restaurant', 'رستوران سنتی', 'Traditional Restaurant'],
  ['museum', 'موزه‌ی مردم‌شناسی', 'Anthropology Museum'],
  ['mall', 'مرکز خرید', 'Shopping Centre'],
];

/** The provider's places that a member has chosen, by its reference. */
const adopted = (service: Service) => service.table<Place>('places');

const providedIn = ({ id: cityId, lat, lng }: PlacedCity): Required<Place>[] =>
  EVERYWHERE.map(([kind, nameFa, nameEn], index) => ({
    id: -(cityId * 100 + index),
    cityId,
    kind,
    nameFa,
    nameEn,
    areaFa: null,
    areaEn: null,
    neshan: {
      ref: `${cityId}-${kind}`,
      lat: lat + (0.01 + index * 0.004) * Math.sin(index),
      lng: lng + (0.01 + index * 0.004) * Math.cos(index),
    },
  }));

const placesIn = (service: Service, city: PlacedCity): Place[] => [
  ...KNOWN_PLACES.filter(({ cityId }) => cityId === city.id),
  ...providedIn(city).map((place) => adopted(service)[place.neshan.ref] ?? place),
];

/** Gives it an id of the service's own, once: the app sends it again when an answer was lost. */
function adopt(service: Service, { neshan, ...place }: Required<Place>): Place {
  const id = KNOWN_PLACES.length + Object.keys(adopted(service)).length + 1;
  return (adopted(service)[neshan.ref] ??= { ...place, id });
}

export function positionOf(service: Service, { id, cityId }: Place): Position | undefined {
  const city = cityById(cityId);
  const provided = city && providedIn(city).find(({ neshan }) => adopted(service)[neshan.ref]?.id === id);
  return KNOWN_POSITIONS.get(id) ?? provided?.neshan;
}

export const places: Area = ({ api }, service) => {
  api.get('/profile/places/search', (request): PlaceSearch => {
    const city = cityById(whereaboutsOf(signedIn(request)).cityId);
    const { q } = fieldsOf({ body: request.query }, { q: text });
    if (!city) return { places: [] };
    const found = searchFilter(placesIn(service, city), q, (place) => [
      place.nameFa,
      place.nameEn,
      place.areaFa ?? '',
      place.areaEn ?? '',
      place.kind,
    ]);
    return { city: { name: city.name }, places: found.slice(0, MAX_FOUND) };
  });

  api.put('/profile/places', (request): MyProfile => {
    const me = signedIn(request);
    const { placeIds, neshan = [] } = fieldsOf(request, {
      placeIds: listOf(integer),
      neshan: optional(listOf(anything)),
    });
    if (placeIds.length > MAX_PLACES) refuse(422, 'too_many_places');
    const refs = neshan.map((body) => fieldsOf({ body }, { id: integer, ref: text }));
    const city = cityById(whereaboutsOf(me).cityId);

    function placeWith(id: number): Place | undefined {
      // Who has moved may keep the places of their old city.
      if (id >= 0)
        return [...toldBy(me).places, ...(city ? placesIn(service, city) : [])].find(
          (place) => place.id === id,
        );
      const ref = refs.find((entry) => entry.id === id)?.ref;
      const provided = city && providedIn(city).find((place) => place.neshan.ref === ref);
      return provided && adopt(service, provided);
    }

    const chosen = placeIds.map((id) => placeWith(id) ?? refuse(422, 'invalid_place', { field: 'placeIds' }));
    toldBy(me).places = [...new Map(chosen.map((place) => [place.id, place])).values()];
    return profileOf(service, me);
  });
};
