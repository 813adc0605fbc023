import type { IsoTime } from './common';
import type { PeopleSearchOpen } from './discover';

/** The phone's position, or a city the member set. */
export type LocationSource = 'device' | 'city';

export interface City {
  id: number;
  name: string;
  nameEn: string;
  province: string;
}

export interface MyLocation {
  source: LocationSource;
  cityId: number | null;
  cityName: string | null;
  cityNameEn: string | null;
  updatedAt: IsoTime;
  stale: boolean;
  /** The service asks for a precise position. */
  preciseWanted?: boolean;
}

export interface LocationCheck {
  sameCity: boolean;
  cityName: string | null;
  cityNameEn: string | null;
}

export interface Travel {
  cityId: number;
  cityName: string;
  cityNameEn: string;
  startedAt: IsoTime;
  endsAt: IsoTime;
  /** False shows the trip as paused. */
  applies: boolean;
}

export type PersonOpen = PeopleSearchOpen;

export interface SpotOpen {
  opened: boolean;
  ids: string[];
  end: 'daily_limit' | null;
  resetsAt: IsoTime;
}

/** Carried by a Nearby answer beside its own fields. */
export interface NearbyDayEnd {
  end?: 'daily_limit' | null;
  resetsAt?: IsoTime;
}
