import type {
  CalendarMonth,
  DatingGoal,
  DisplayCalendar,
  Gender,
  IsoTime,
  PersianMonth,
  PhotoStatus,
} from './common';
import type { InterestKey, InterestSubKey } from './interests';
import type { VerificationStatus } from './verification';

/** The own profile mixes two spellings: `profile`, `interest_subs` and `voice_intro` are snake case. */
export interface MyProfile {
  profile: BasicFacts | null;
  interests: InterestKey[];
  interest_subs: InterestSubKey[];
  photos: Photo[];
  voice_intro: {
    url: string | null;
    duration_sec: number;
    status: PhotoStatus;
    rejection_reason: string | null;
  } | null;
  onboarding: OnboardingProgress;
  job: OwnJob | null;
  relationship: string | null;
  pets: string[];
  petPhoto: { url: string | null; status: PhotoStatus } | null;
  prompts: ProfilePrompt[];
  places: Place[];
  about: OwnAbout | null;
  aboutNudgeEnabled: boolean;
  verification: VerificationStatus;
  calendar: DisplayCalendar | null;
  consent: ProfileConsent | null;
}

export interface BasicFacts {
  user_id: string;
  first_name: string | null;
  username: string | null;
  /** Gregorian, year-month-day in the first ten characters. */
  birth_date: string | null;
  age: number | null;
  gender: Gender | null;
  goal: DatingGoal | null;
  preferred_month: PersianMonth | null;
  bio: string | null;
  verified: boolean;
  name_locked: boolean;
  birth_month: PersianMonth | null;
  birth_month_in: CalendarMonth | null;
}

/** `key` is a job option, "custom" or "undisclosed". */
export interface Job {
  key: string;
  custom: string | null;
}

export interface OwnJob extends Job {
  visible: boolean;
}

export interface Photo {
  id: string;
  url: string | null;
  status: PhotoStatus;
  rejection_reason: string | null;
  position: number;
}

export interface MyVoiceIntro {
  url: string | null;
  durationSec: number;
  status: PhotoStatus;
  rejectionReason: string | null;
}

export interface AboutNudgeSetting {
  aboutNudgeEnabled: boolean;
}

export interface ProfilePrompt {
  key: string;
  answer: string;
}

export const ONBOARDING_STEPS = [
  'name',
  'gender',
  'birthdate',
  'photos',
  'prompts',
  'voice_intro',
  'goal',
  'job',
  'relationship',
  'pets',
  'interests',
  'about',
  'location',
  'places',
  'preferences',
] as const;
export type OnboardingStep = (typeof ONBOARDING_STEPS)[number];

export type RequiredOnboardingStep = 'name' | 'gender' | 'birthdate' | 'job' | 'location';
export type OptionalOnboardingStep = Exclude<OnboardingStep, RequiredOnboardingStep>;

export interface OnboardingProgress {
  completed: OnboardingStep[];
  skipped: OptionalOnboardingStep[];
  onboarded: boolean;
  nextStep: OnboardingStep | null;
}

export const ABOUT_SECTIONS = [
  'height',
  'exercise',
  'education',
  'languages',
  'birth_country',
  'smoking',
  'alcohol',
  'religion',
  'weight',
] as const;
export type AboutSection = (typeof ABOUT_SECTIONS)[number];

export type Religion =
  | 'muslim'
  | 'christian'
  | 'zoroastrian'
  | 'jewish'
  | 'bahai'
  | 'spiritual'
  | 'not_religious'
  | 'other'
  | 'undisclosed';

export interface SpokenLanguage {
  /** "other" comes with a `name`. */
  code: string;
  level?: string | null;
  name?: string;
}

export interface OwnAbout {
  heightCm: number | null;
  heightUndisclosed?: boolean;
  heightVisible: boolean;
  exercise: string | null;
  exerciseVisible: boolean;
  education: string | null;
  educationField: string | null;
  educationVisible: boolean;
  languages: SpokenLanguage[];
  languagesVisible: boolean;
  birthCountry: string | null;
  birthCountryVisible: boolean;
  smoking: string | null;
  hookah: string | null;
  smokingVisible: boolean;
  alcohol: string | null;
  alcoholVisible: boolean;
  religion: Religion | null;
  religionOther: string | null;
  religionVisible: boolean;
  weightKg: number | null;
  bodyDesc: string | null;
  /** Serves the whole section "weight". */
  bodyDescVisible: boolean;
  answered: AboutSection[];
  done: boolean;
}

export interface Place {
  /** Negative for a place that only the outside map provider knows yet. */
  id: number;
  cityId: number;
  kind: string;
  nameFa: string;
  nameEn: string;
  areaFa: string | null;
  areaEn: string | null;
  neshan?: { ref: string; lat: number; lng: number };
}

export interface PlaceSearch {
  city?: { name: string };
  places?: Place[];
}

export interface PlacesUpdate {
  placeIds: number[];
  /** What the map provider knows of those with a negative id. */
  neshan: {
    id: number;
    ref: string;
    kind: string;
    name: string;
    area: string | null;
    lat: number;
    lng: number;
  }[];
}

export interface ProfileConsent {
  photos: boolean;
  discovery: boolean;
  contacts: boolean;
  notifications: boolean;
  decidedAt: IsoTime;
}
