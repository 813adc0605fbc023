import type { DatingGoal, IsoTime } from './common';
import type { ShortPerson } from './interest';
import type { Job } from './profile';

/** Each person counts once. */
export interface InsightCounts {
  profileViews30d: number;
  interestedInYou30d: number;
}

export interface InterestedInYouPerson extends ShortPerson {
  at: IsoTime;
  age: number | null;
  job: Job | null;
  cityName: string | null;
  cityNameEn?: string | null;
  goal: DatingGoal | null;
  verified: boolean;
  /** The member has answered with interest of their own. */
  mutual: boolean;
  /** The profile is hidden or deleted. */
  unavailable: boolean;
}

export interface InterestedInYou {
  /** Newest first. */
  people: InterestedInYouPerson[];
}
