/*
 * Declares the data shapes for browsing other people: a full card, the saved filters and their
 * update, the deck of cards and the people search. Apart from a few constant lists and limits
 * these are only types, so nothing here checks a value at run time. `Deck` carries whole
 * `ProfileCard`s and `PeopleSearchPage` the shorter `PeopleSearchPerson`, and both add a
 * `DeckBasis` that tells which location the list rests on. `ListFilters` is the shared part that
 * `Filters` takes over as required and `FiltersInput` as optional.
 */
import type {
  CalendarMonth,
  DatingGoal,
  DisplayCalendar,
  DistanceBand,
  Gender,
  IsoTime,
  PersianMonth,
  SeeGenders,
  SeeGendersInput,
} from './common';
import type { InterestKey, InterestSubKey } from './interests';
import type { TotAnswers } from './play';
import type { Job, ProfilePrompt, SpokenLanguage } from './profile';

export interface NamePair {
  nameFa: string;
  nameEn: string;
}

/** Another person as the member sees them. */
export interface ProfileCard {
  id: string;
  firstName: string;
  age: number;
  verified: boolean;
  goal: DatingGoal | null;
  distanceBand: DistanceBand | null;
  /** Comes with the bands "other_city" and "international". */
  bandCity: NamePair | null;
  interests: InterestKey[];
  interestSubs: InterestSubKey[];
  bio: string | null;
  photos: CardPhoto[];
  voiceIntro: { url: string; durationSec: number } | null;
  prompt: ProfilePrompt | null;
  birthMonth: PersianMonth | null;
  /**
   * Gives the month as a number with its calendar, so it can hold a Gregorian month, which the
   * Jalali names of `birthMonth` cannot express.
   */
  birthMonthIn: CalendarMonth | null;
  gender: Gender | null;
  job: Job | null;
  relationship: string | null;
  pets: string[];
  screenshotProtect: boolean;
  petPhotoUrl: string | null;
  prompts: ProfilePrompt[];
  places: ProfilePlace[];
  about: PublicAbout | null;
  /**
   * The same shape serves as `SharedGround` for a match, so a field changed in `CardBoth` also
   * changes `LikeResult` and `MutualMoment`.
   */
  both: CardBoth;
  starter: Starter | null;
  /** Carries the weekly-focus mark. */
  focus: boolean;
  birthdayToday: boolean;
  /** This-or-that pairs that both answered alike. */
  totShared: string[];
  totAnswers: TotAnswers | null;
}

export interface CardPhoto {
  id: string;
  url: string;
}

export interface ProfilePlace extends NamePair {
  id: number;
  kind: string;
}

export interface PublicAbout {
  heightCm: number | null;
  exercise: string | null;
  education: string | null;
  educationField: string | null;
  languages: SpokenLanguage[];
  birthCountry: string | null;
  smoking: string | null;
  hookah: string | null;
  alcohol: string | null;
  religion: string | null;
  religionOther: string | null;
  bodyDesc: string | null;
}

/** What the member and the person have in common. */
export interface CardBoth {
  goal: string | null;
  city: NamePair | null;
  subs: string[];
  noSmoking: boolean;
  language: string | null;
  exercise: string | null;
}

/** A suggested opening topic; a place names one of the card's `places`. */
export type Starter =
  { kind: 'interest'; key: string } | { kind: 'prompt'; key: string } | { kind: 'place'; id: number };

export const RELIGION_FILTERS = ['muslim', 'christian', 'zoroastrian', 'spiritual', 'not_religious'] as const;
export type ReligionFilter = (typeof RELIGION_FILTERS)[number];

/**
 * The first four values are spelt as in `DISTANCE_BANDS`, but the last is 'other_cities' where the
 * band is 'other_city', so comparing a reach with a band as text fails there.
 */
export const REACHES = ['lt2', 'lt5', 'lt15', 'same_city', 'other_cities'] as const;
export type Reach = (typeof REACHES)[number];

/** What the saved filters and a filter update have in common. */
export interface ListFilters {
  goals: DatingGoal[];
  jobs: string[];
  relationships: string[];
  heightMin: number | null;
  heightMax: number | null;
  languages: string[];
  smoking: string[];
  exercise: string[];
  education: string[];
  alcohol: string[];
  birthCountries: string[];
  religions: ReligionFilter[];
}

export interface Filters extends ListFilters {
  ageMin: number;
  ageMax: number;
  maxDistanceKm: number;
  see: SeeGenders;
  reach: Reach;
  intlExpansion: boolean;
  verifiedOnly: true;
  /**
   * The numbers mean nothing without `birthMonthsCalendar`: 1 is farvardin in 'jalali' and January
   * in 'gregorian'.
   */
  birthMonths: number[];
  birthMonthsCalendar: DisplayCalendar;
}

/**
 * Both ages and `see` go with every update, so { ageMin: 25, ageMax: 35, see: ['woman'] } is about
 * the smallest one that compiles.
 */
export interface FiltersInput extends Partial<ListFilters> {
  ageMin: number;
  ageMax: number;
  /** 1 to 500. */
  maxDistanceKm?: number;
  reach?: Reach;
  intlExpansion?: boolean;
  see: SeeGendersInput;
  verifiedOnly?: boolean;
  /**
   * A bare list leaves the calendar unnamed; the object form states it beside the months.
   */
  birthMonths?: number[] | { calendar: DisplayCalendar; months: number[] };
}

export interface FiltersEstimate {
  any: boolean;
}

/** The location a list of people is based on. */
export interface DeckBasis {
  source: 'device' | 'city' | 'travel' | 'none';
  stale: boolean;
  cityName: string | null;
  cityNameEn: string | null;
}

export interface Deck {
  cards: ProfileCard[];
  resetsAt: IsoTime;
  end: 'daily_limit' | 'exhausted' | 'filters' | null;
  /**
   * The target mixes two vocabularies: 'other_cities' comes from `Reach`, 'international' from
   * `DistanceBand`.
   */
  expansion: { to: 'lt5' | 'lt15' | 'same_city' | 'other_cities' | 'international' } | null;
  basis: DeckBasis;
}

/** The service keeps these limits of the people search. */
export const PEOPLE_SEARCH_PAGE = 20;
export const PEOPLE_SEARCH_MAX = 100;
export const PEOPLE_SEARCH_PER_MINUTE = 30;
export const PEOPLE_SEARCH_MAX_WORDS = 6;
export const PEOPLE_SEARCH_MAX_LENGTH = 100;

/**
 * Narrow on `kind` before reading the rest. The keys may be parents such as 'music' or subs such
 * as 'music_jazz', and `INTEREST_PARENT` has entries for the subs only.
 */
export type PeopleSearchMatch =
  | { kind: 'text'; source: 'prompt' | 'bio'; text: string }
  | {
      kind: 'interests';
      keys: (InterestKey | InterestSubKey)[];
      matched: (InterestKey | InterestSubKey)[];
    };

export interface PeopleSearchPerson {
  id: string;
  firstName: string;
  age: number;
  verified: boolean;
  distanceBand: DistanceBand | null;
  bandCity: NamePair | null;
  photoUrl: string | null;
  screenshotProtect: boolean;
  match: PeopleSearchMatch;
}

export interface PeopleSearchPage {
  people: PeopleSearchPerson[];
  next: string | null;
  basis: DeckBasis;
  /**
   * Can be absent as well as null, unlike in `Deck`. Compare with 'daily_limit' itself, because a
   * test for "not null" also holds when the field is absent.
   */
  end?: 'daily_limit' | null;
  resetsAt?: IsoTime;
}

export interface PeopleSearchOpen {
  /** False when the day's limit of opens is reached. */
  opened: boolean;
  end: 'daily_limit' | null;
  resetsAt: IsoTime;
}
