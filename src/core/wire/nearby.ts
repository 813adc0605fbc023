import type { DistanceBand } from './common';
import type { NamePair } from './discover';
import type { NearbyDayEnd } from './location';
import type { Job } from './profile';

interface LatLng {
  lat: number;
  lng: number;
}

/** In the map's box. */
interface MapPoint {
  x: number;
  y: number;
}

interface Place extends NamePair {
  id: number;
  kind: string;
  areaFa: string | null;
  areaEn: string | null;
}

export type NearbySpot = Place & MapPoint;

/** Where the member roughly is, and how far the nearest bands reach. */
export interface NearbyArea extends MapPoint {
  r: number;
  rings: { band: 'lt2' | 'lt5' | 'lt15'; r: number }[];
}

/** Someone who names a spot among their favourite places. */
export interface SpotPerson {
  id: string;
  firstName: string | null;
  photoUrl: string | null;
  screenshotProtect: boolean;
}

export interface NearbyPerson extends SpotPerson {
  firstName: string;
  age: number;
  job: Job | null;
  verified: boolean;
}

export interface NearbyBand {
  band: DistanceBand;
  people: NearbyPerson[];
}

/** What the map provider's map needs. */
export interface NearbyLive {
  key: string;
  centre: LatLng;
  zoom: number;
  minZoom: number;
  maxZoom: number;
  bounds: [west: number, south: number, east: number, north: number];
  area: LatLng | null;
  places: (Place & LatLng)[];
}

export interface NearbyPage extends NearbyDayEnd {
  /** Whether distances come from the phone's position, or the city was set by hand. */
  mode: 'bands' | 'manual_city';
  city: NamePair | null;
  /** The box in which spots and area are placed; without one they are in screen points. */
  map?: { width: number; height: number } | null;
  area: NearbyArea | null;
  spots: NearbySpot[];
  bands: NearbyBand[];
  stale: boolean;
  live?: NearbyLive | null;
}
