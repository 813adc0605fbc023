import type { NearbyArea } from '@/core/wire/nearby';

import { distanceKm } from '../location/location';
import type { Position } from '../location/whereabouts';

export interface Box {
  width: number;
  height: number;
}

const RINGS = [
  { band: 'lt2', km: 2 },
  { band: 'lt5', km: 5 },
  { band: 'lt15', km: 15 },
] as const;

/** Of the circle that the member is somewhere in. */
const AREA_KM = 1;
/** Half a pin. */
const MARGIN = 22;

/** The farther, the closer together: else the inner rings would have no room for their labels. */
const radius = (km: number, { width }: Box) => Math.round(0.42 * width * Math.sqrt(km / 15));

export const areaIn = (box: Box): NearbyArea => ({
  x: Math.round(box.width / 2),
  y: Math.round(box.height / 2),
  r: radius(AREA_KM, box),
  rings: RINGS.map(({ band, km }) => ({ band, r: radius(km, box) })),
});

/** Where it is drawn when `middle` is in the middle: in its direction, within its ring, what is too far at the edge. */
export function pointIn(box: Box, middle: Position, { lat, lng }: Position): { x: number; y: number } {
  const east = (lng - middle.lng) * Math.cos((middle.lat * Math.PI) / 180);
  const north = lat - middle.lat;
  const { x, y } = areaIn(box);
  const scale = Math.min(
    radius(distanceKm(middle, { lat, lng }), box) / (Math.hypot(east, north) || 1),
    (x - MARGIN) / Math.abs(east),
    (y - MARGIN) / Math.abs(north),
  );
  return { x: Math.round(x + east * scale), y: Math.round(y - north * scale) };
}
