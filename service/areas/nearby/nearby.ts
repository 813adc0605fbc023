import { DISTANCE_BANDS } from '@/core/wire/common';
import type { PersonOpen, SpotOpen } from '@/core/wire/location';
import type { NearbyBand, NearbyLive, NearbyPage, NearbyPerson, SpotPerson } from '@/core/wire/nearby';
import type { Place } from '@/core/wire/profile';

import { fieldsOf, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { MAP_KEY } from '../../map/map';
import { fitting, unanswered } from '../discover/candidates';
import { cardOf, cityOf, shortPersonOf } from '../discover/card';
import { hasMet, meet, openPerson, renewal, leftToday } from '../discover/day-limit';
import { filtersOf } from '../discover/filters';
import { bandBetween } from '../discover/place';
import { personFor } from '../discover/visibility';
import { cityById, locationOf } from '../location/location';
import { whereaboutsOf, type Position } from '../location/whereabouts';
import { signedIn, type Member } from '../members';
import { notAskedAbout } from '../play/glance';
import { toldBy } from '../profile';
import { privacyOf } from '../settings';
import { positionOf } from '../setup/places';
import { areaIn, pointIn, type Box } from './plan';

const MAX_PEOPLE = 60;
const MAX_AT_SPOT = 30;
const MAX_SPOTS = 16;
/** Of the drawn map, for each pin. */
const ROOM = 12_000;

/** Who goes unseen is at no place either, not even for those whom they like. */
const shownOnMaps = (person: Member) => !privacyOf(person).incognito;

const around = (service: Service, me: Member): Member[] =>
  fitting(service, me, filtersOf(me)).filter(shownOnMaps);

const toMeet = (service: Service, me: Member): Member[] =>
  notAskedAbout(service, me, unanswered(service, me, around(service, me)));

/** Those in reach of a walk or a ride, from where the member really is: a trip moves only the deck. */
function bandsOf(service: Service, me: Member): NearbyBand[] {
  const banded = toMeet(service, me).map((person) => ({
    person,
    band: bandBetween(whereaboutsOf(me), whereaboutsOf(person)),
  }));
  let room = MAX_PEOPLE;
  return DISTANCE_BANDS.filter((band) => band !== 'other_city').flatMap((band) => {
    const people = banded.filter((entry) => entry.band === band).slice(0, room);
    room -= people.length;
    return people.length ? [{ band, people: people.map(({ person }) => rowOf(service, me, person)) }] : [];
  });
}

function rowOf(service: Service, me: Member, person: Member): NearbyPerson {
  const { age, job, verified } = cardOf(service, me, person);
  return { ...shortPersonOf(service, person), age, job, verified };
}

type Favourite = Place & Position;

/** The places of the member's city that they or those around them have chosen, the most popular first. */
function favouritesOf(service: Service, me: Member): Favourite[] {
  const { cityId } = whereaboutsOf(me);
  const chosen = new Map<number, { place: Favourite; by: number }>();
  for (const person of [me, ...around(service, me)]) {
    for (const place of toldBy(person).places) {
      const position = place.cityId === cityId && positionOf(service, place);
      if (!position) continue;
      const known = chosen.get(place.id)?.by ?? 0;
      // The member's own come first, or one just added might not show.
      chosen.set(place.id, { place: { ...place, ...position }, by: person === me ? Infinity : known + 1 });
    }
  }
  return [...chosen.values()]
    .sort((a, b) => b.by - a.by || a.place.id - b.place.id)
    .slice(0, MAX_SPOTS)
    .map(({ place }) => place);
}

const spotOf = ({ id, kind, nameFa, nameEn, areaFa, areaEn }: Place) => ({
  id,
  kind,
  nameFa,
  nameEn,
  areaFa,
  areaEn,
});

function liveMap(key: string, me: Member, favourites: Favourite[]): NearbyLive | null {
  const { cityId, fix } = whereaboutsOf(me);
  const city = cityById(cityId);
  if (!city) return null;
  const { lat, lng } = city;
  return {
    key,
    // Not where the member is: the provider would learn it from the tiles that the map asks for.
    centre: { lat, lng },
    zoom: 10.7,
    minZoom: 9,
    maxZoom: 16,
    bounds: [lng - 0.4, lat - 0.4, lng + 0.4, lat + 0.4],
    area: fix,
    places: favourites.map((place) => ({ ...spotOf(place), lat: place.lat, lng: place.lng })),
  };
}

function pageOf(service: Service, me: Member, box: Box, mapKey: string | null): NearbyPage {
  const { source, cityId, fix } = whereaboutsOf(me);
  const middle = fix ?? cityById(cityId);
  const favourites = favouritesOf(service, me);
  const over = leftToday(service, me) === 0;
  const room = Math.floor((box.width * box.height) / ROOM);
  return {
    mode: source === 'device' ? 'bands' : 'manual_city',
    city: cityOf(me),
    map: box,
    area: fix && areaIn(box),
    spots: middle
      ? favourites.slice(0, room).map((place) => ({ ...spotOf(place), ...pointIn(box, middle, place) }))
      : [],
    bands: over ? [] : bandsOf(service, me),
    stale: locationOf(service, me).stale,
    ...(over && { end: 'daily_limit', resetsAt: renewal(service) }),
    live: mapKey === null ? null : liveMap(mapKey, me, favourites),
  };
}

/** Those with this favourite place whom the day's limit still lets the member meet. */
function peopleAt(service: Service, me: Member, spotId: number): { open: Member[]; limited: boolean } {
  const people = toMeet(service, me)
    .filter((person) => toldBy(person).places.some(({ id }) => id === spotId))
    .slice(0, MAX_AT_SPOT);
  let left = leftToday(service, me);
  const open = people.filter((person) => hasMet(service, me, person) || left-- > 0);
  return { open, limited: open.length < people.length };
}

/** The map of a city's favourite places, and the people around. `live` offers the provider's map as well. */
export const nearby =
  (live: boolean): Area =>
  ({ api, control }, service) => {
    const usual = live ? MAP_KEY : null;
    let mapKey = usual;

    api.get<{ Querystring: { w?: string; h?: string } }>('/nearby', (request): NearbyPage => {
      const me = signedIn(request);
      const [width, height] = [request.query.w, request.query.h].map(Number);
      for (const [field, side] of Object.entries({ w: width, h: height }))
        if (!Number.isInteger(side) || side < 1) refuse(400, 'invalid_request', { field });
      return pageOf(service, me, { width, height }, mapKey);
    });

    api.post<{ Params: { id: string } }>('/nearby/people/:id/open', (request): PersonOpen => {
      const me = signedIn(request);
      return openPerson(service, me, personFor(service, me, request.params.id));
    });

    api.get<{ Params: { id: string }; Querystring: { limit?: string } }>(
      '/spots/:id/people',
      (request): SpotPerson[] => {
        const me = signedIn(request);
        const { open } = peopleAt(service, me, Number(request.params.id));
        return open
          .slice(0, Number(request.query.limit ?? MAX_AT_SPOT))
          .map((person) => shortPersonOf(service, person));
      },
    );

    api.post<{ Params: { id: string } }>('/spots/:id/open', (request): SpotOpen => {
      const me = signedIn(request);
      const { open, limited } = peopleAt(service, me, Number(request.params.id));
      for (const person of open) meet(service, me, person);
      return {
        opened: open.length > 0,
        ids: open.map(({ id }) => id),
        end: limited ? 'daily_limit' : null,
        resetsAt: renewal(service),
      };
    });

    /** `key`: what the app gets for the live map, offered or not; left out, it is as at the start. */
    control.post('/map', (request) => {
      mapKey = fieldsOf(request, { key: optional(text) }).key ?? usual;
      return { key: mapKey };
    });
  };
