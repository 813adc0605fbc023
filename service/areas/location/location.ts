import type { FastifyRequest } from 'fastify';

import type { City, LocationCheck, MyLocation, Travel } from '@/core/wire/location';

import { fieldsOf, integer, number, optional } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { DAY, iso } from '../../kit/time';
import { perMember, signedIn, type Member } from '../members';
import { privacyOf } from '../settings';
import { CITIES, type PlacedCity } from './cities';
import { keepFix, whereaboutsOf, type Position, type Whereabouts } from './whereabouts';

/** A position farther than this from every city lies in none. */
const CITY_REACH_KM = 60;
const STALE_AFTER = DAY;
/** A phone that gives only a rough position could do better. */
const ROUGH_M = 1_000;
const MAX_TRIP_DAYS = 30;

const tripOf = perMember<{ trip: Omit<Travel, 'applies'> | null }>('travel', () => ({ trip: null }));

export function runningTrip(service: Service, member: Member) {
  const { trip } = tripOf(member);
  return trip && Date.parse(trip.endsAt) > service.now() ? trip : null;
}

export const cityById = (id: number | null): PlacedCity | undefined => CITIES.find((city) => city.id === id);

export function distanceKm(a: Position, b: Position): number {
  const rad = Math.PI / 180;
  const h =
    Math.sin(((b.lat - a.lat) * rad) / 2) ** 2 +
    Math.cos(a.lat * rad) * Math.cos(b.lat * rad) * Math.sin(((b.lng - a.lng) * rad) / 2) ** 2;
  return 2 * 6371 * Math.asin(Math.sqrt(h));
}

function cityAt(position: Position): PlacedCity | null {
  const nearest = CITIES.reduce((best, city) =>
    distanceKm(city, position) < distanceKm(best, position) ? city : best,
  );
  return distanceKm(nearest, position) <= CITY_REACH_KM ? nearest : null;
}

export function setCity(service: Service, member: Member, cityId: number): void {
  if (!cityById(cityId)) refuse(422, 'city_not_found', { field: 'cityId' });
  Object.assign(whereaboutsOf(member), { source: 'city', cityId, updatedAt: service.now(), fix: null });
}

/** Where the member looks for people from: the city of a running trip, else their own place. */
export function standpointOf(service: Service, member: Member): Pick<Whereabouts, 'cityId' | 'fix'> {
  const trip = runningTrip(service, member);
  return trip ? { cityId: trip.cityId, fix: null } : whereaboutsOf(member);
}

export function locationOf(service: Service, member: Member): MyLocation {
  const { source, cityId, updatedAt, accuracy = 0 } = whereaboutsOf(member);
  const city = cityById(cityId);
  return {
    source: source ?? 'city',
    cityId,
    cityName: city?.name ?? null,
    cityNameEn: city?.nameEn ?? null,
    updatedAt: updatedAt ? iso(updatedAt) : member.joinedAt,
    stale: source === 'device' && service.now() - updatedAt > STALE_AFTER,
    preciseWanted: source === 'device' && accuracy >= ROUGH_M,
  };
}

const positionOf = (request: FastifyRequest) =>
  fieldsOf<Position & { accuracy?: number }>(request, {
    lat: (value): value is number => number(value) && Math.abs(value) <= 90,
    lng: (value): value is number => number(value) && Math.abs(value) <= 180,
    accuracy: optional(number),
  });

/** Spelling, blanks and joiners must not decide whether a city is found. */
const cityKey = (name: string) =>
  name
    .toLowerCase()
    .replace(/[يىئ]/g, 'ی')
    .replace(/ك/g, 'ک')
    .replace(/[آأإ]/g, 'ا')
    .replace(/[\s\u200c\u200d.,()-]/g, '');

/** The table begins each province with it. */
const isCapital = ({ province }: PlacedCity, at: number) => CITIES[at - 1]?.province !== province;
const CAPITALS_FIRST = [...CITIES.filter(isCapital), ...CITIES.filter((city, at) => !isCapital(city, at))];

export const location: Area = ({ api }, service) => {
  api.get<{ Querystring: { q?: string } }>('/location/cities', (request): City[] => {
    const lang = request.headers['accept-language']?.startsWith('en') ? 'en' : 'fa';
    const key = cityKey(request.query.q ?? '');
    return CAPITALS_FIRST.filter(
      ({ name, nameEn }) => cityKey(name).includes(key) || cityKey(nameEn).includes(key),
    ).map(({ id, name, nameEn, province }) => ({ id, name, nameEn, province: province[lang] }));
  });

  api.get('/location/me', (request): MyLocation => locationOf(service, signedIn(request)));

  api.post('/location', (request): MyLocation => {
    const me = signedIn(request);
    const { accuracy, ...position } = positionOf(request);
    if (!privacyOf(me).approximateLocation) refuse(403, 'location_sharing_off');
    const place = whereaboutsOf(me);
    const city = cityAt(position);
    Object.assign(place, { source: 'device', updatedAt: service.now(), accuracy });
    // The town is in Iran. Whoever tries the app elsewhere stays among its people, in the city they chose.
    if (city || place.cityId === null) keepFix(me, position);
    else place.fix = null;
    if (city) place.cityId = city.id;
    return locationOf(service, me);
  });

  api.post('/location/check', (request): LocationCheck => {
    const { cityId } = whereaboutsOf(signedIn(request));
    const city = cityAt(positionOf(request));
    return {
      sameCity: cityId !== null && (city ?? { id: cityId }).id === cityId,
      cityName: city?.name ?? null,
      cityNameEn: city?.nameEn ?? null,
    };
  });

  api.put('/location/city', (request): MyLocation => {
    const me = signedIn(request);
    setCity(service, me, fieldsOf(request, { cityId: integer }).cityId);
    return locationOf(service, me);
  });

  api.get('/travel', (request, reply) => {
    const trip = runningTrip(service, signedIn(request));
    if (!trip) return reply.code(204).send();
    return { ...trip, applies: true } satisfies Travel;
  });

  api.put('/travel', (request): Travel => {
    const me = signedIn(request);
    const { cityId, days } = fieldsOf(request, {
      cityId: integer,
      days: (value): value is number => integer(value) && value >= 1 && value <= MAX_TRIP_DAYS,
    });
    const city = cityById(cityId) ?? refuse(422, 'city_not_found', { field: 'cityId' });
    const now = service.now();
    const trip = {
      cityId,
      cityName: city.name,
      cityNameEn: city.nameEn,
      startedAt: iso(now),
      endsAt: iso(now + days * DAY),
    };
    tripOf(me).trip = trip;
    return { ...trip, applies: true };
  });

  api.delete('/travel', (request, reply) => {
    tripOf(signedIn(request)).trip = null;
    return reply.code(204).send();
  });
};
