// What the app decides for the live map: the rings on the globe, its opening view, and what its page may say.
import type { Feature, Position } from 'geojson';

import type { NearbyLive } from '@/core/wire/nearby';
import type { Lang } from '@/i18n/translate';

import { separatePins, type Rect } from '../map-model';
import type { LatLng, Layout, LiveEvent, LiveInit, Offsets } from './messages';

const EARTH_RADIUS = 6_371_008.8;
const RADIANS = Math.PI / 180;

/** Radius of the filled area around the member. */
const AREA_METRES = 1000;
const RING_METRES = { lt2: 2000, lt5: 5000, lt15: 15_000 };
export type RingBand = keyof typeof RING_METRES;
const RINGS = Object.entries(RING_METRES) as [RingBand, number][];

/** Where a great circle leads; the bearing in degrees, clockwise from north. */
export function destination({ lat, lng }: LatLng, metres: number, bearing: number): LatLng {
  const way = metres / EARTH_RADIUS;
  const turn = bearing * RADIANS;
  const from = lat * RADIANS;
  const to = Math.asin(Math.sin(from) * Math.cos(way) + Math.cos(from) * Math.sin(way) * Math.cos(turn));
  const east = Math.atan2(
    Math.sin(turn) * Math.sin(way) * Math.cos(from),
    Math.cos(way) - Math.sin(from) * Math.sin(to),
  );
  return { lat: to / RADIANS, lng: lng + east / RADIANS };
}

const rounded = (value: number, places: number): number => Number(value.toFixed(places));

/** Closed: the last position is the first. */
export function circleRing(centre: LatLng, metres: number, segments = 96): Position[] {
  return Array.from({ length: segments + 1 }, (_, i) => {
    const { lat, lng } = destination(centre, metres, (360 * (i % segments)) / segments);
    return [rounded(lng, 6), rounded(lat, 6)];
  });
}

/** The member's area, the rings around it, and a label at the top of each. */
function liveRings(centre: LatLng | null): {
  features: Feature[];
  pills: (LatLng & { band: RingBand })[];
} {
  if (!centre) return { features: [], pills: [] };
  const area: Feature = {
    type: 'Feature',
    properties: { kind: 'area' },
    geometry: { type: 'Polygon', coordinates: [circleRing(centre, AREA_METRES)] },
  };
  const rings = RINGS.map(([band, metres]): Feature => ({
    type: 'Feature',
    properties: { kind: 'ring', band },
    geometry: { type: 'LineString', coordinates: circleRing(centre, metres) },
  }));
  return {
    features: [area, ...rings],
    pills: RINGS.map(([band, metres]) => ({ band, ...destination(centre, metres, 0) })),
  };
}

/** Where the map was left, and which centre it had been opened at. */
export interface LastCamera extends LatLng {
  from: LatLng;
  zoom: number;
}

export interface Camera {
  centre: LatLng;
  zoom: number;
}

/** As the member left it, unless the map is now another one. */
export function openingCamera(live: NearbyLive, last: LastCamera | null): Camera {
  const { centre, zoom, minZoom, maxZoom, bounds } = live;
  const [west, south, east, north] = bounds;
  const holds =
    last &&
    last.from.lat === centre.lat &&
    last.from.lng === centre.lng &&
    last.lng >= west &&
    last.lng <= east &&
    last.lat >= south &&
    last.lat <= north;
  if (!holds) return { centre, zoom };
  return {
    centre: { lat: last.lat, lng: last.lng },
    zoom: Math.min(maxZoom, Math.max(minZoom, last.zoom)),
  };
}

interface InitOptions {
  dark: boolean;
  rm: boolean;
  lang: Lang;
  colors: LiveInit['colors'];
  glyph: (kind: string) => string[];
  pill: (band: RingBand) => string;
  selected: number | null;
  inset: number;
  camera?: Camera;
}

export function liveInit(live: NearbyLive, options: InitOptions): LiveInit {
  const { dark, rm, lang, colors, glyph, pill, selected, inset, camera = live } = options;
  const { features, pills } = liveRings(live.area);
  return {
    type: 'init',
    key: live.key,
    style: dark ? 'dark' : 'light',
    centre: camera.centre,
    city: live.centre,
    zoom: camera.zoom,
    minZoom: live.minZoom,
    maxZoom: live.maxZoom,
    bounds: live.bounds,
    rm,
    dir: lang === 'fa' ? 'rtl' : 'ltr',
    colors,
    areaOpacity: dark ? 0.16 : 0.12,
    places: live.places.map(({ id, kind, nameFa, nameEn, lat, lng }) => ({
      id,
      kind,
      label: lang === 'fa' ? nameFa : nameEn,
      glyph: glyph(kind),
      lat,
      lng,
    })),
    rings: features,
    pills: pills.map((one) => ({ ...one, text: pill(one.band) })),
    selected,
    inset: wholeInset(inset),
  };
}

export const wholeInset = (points: number): number => Math.max(0, Math.round(points));

type Fields = Record<string, unknown>;

const fieldsOf = (value: unknown): Fields => (typeof value === 'object' && value ? { ...value } : {});

/** The numbers under these names, or null when one isn't there. */
function numbers<Name extends string>(value: unknown, names: readonly Name[]): Record<Name, number> | null {
  const fields = fieldsOf(value);
  if (!names.every((name) => Number.isFinite(fields[name]))) return null;
  return Object.fromEntries(names.map((name) => [name, fields[name]])) as Record<Name, number>;
}

const allNumbers = <Name extends string>(list: unknown[], names: readonly Name[]) =>
  list.map((one) => numbers(one, names)).filter((one) => one !== null);

/** Null for whatever the page has no business to say. */
export function readLiveEvent(text: string): LiveEvent | null {
  let event: Fields;
  try {
    event = fieldsOf(JSON.parse(text));
  } catch {
    return null;
  }
  const { type, id, reason, count, url } = event;
  switch (type) {
    case 'ready':
    case 'shown':
    case 'clear':
      return { type };
    case 'spot':
      return Number.isInteger(id) ? { type, id: id as number } : null;
    case 'failed':
      return reason === 'webgl' || reason === 'style' || reason === 'sdk' ? { type, reason } : null;
    case 'camera': {
      const camera = numbers(event, ['lat', 'lng', 'zoom']);
      return camera && { type, ...camera };
    }
    case 'layout': {
      const at = numbers(event, ['zoom']);
      if (!at || !Array.isArray(event.pins) || !Array.isArray(event.pills)) return null;
      return {
        type,
        ...at,
        pins: allNumbers(event.pins, ['id', 'x', 'y']),
        pills: allNumbers(event.pills, ['x', 'y', 'width', 'height']),
      };
    }
    case 'tiles':
      return typeof count === 'number' ? { type, count } : null;
    case 'link':
      return typeof url === 'string' ? { type, url } : null;
    default:
      return null;
  }
}

/** So far from the origin no pin meets the edge that the drawn map has. */
const FAR = 100_000;
const BOUNDLESS = { width: 2 * FAR, height: 2 * FAR };

/** How far each crowded pin has to step aside at one zoom. */
export function livePinOffsets(pins: Layout['pins'], pills: readonly Rect[]): Offsets {
  const shifted = <P extends { x: number; y: number }>(one: P): P => ({
    ...one,
    x: one.x + FAR,
    y: one.y + FAR,
  });
  const apart = separatePins(pins.map(shifted), BOUNDLESS, undefined, undefined, pills.map(shifted));
  const offsets: Offsets = {};
  pins.forEach(({ id, x, y }, i) => {
    const dx = rounded(apart[i].x - FAR - x, 1);
    const dy = rounded(apart[i].y - FAR - y, 1);
    if (dx || dy) offsets[id] = [dx, dy];
  });
  return offsets;
}
