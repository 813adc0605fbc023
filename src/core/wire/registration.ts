import type { Gender, IsoTime } from './common';

export const REGISTRATION_STEPS = ['phone', 'agreements', 'birth_date', 'basics', 'photo', 'done'] as const;
export type RegistrationStep = (typeof REGISTRATION_STEPS)[number];

export interface RegistrationState {
  /** The step the service expects next. */
  step: RegistrationStep;
  /** The versions in force; compared for equality only. */
  current: { termsVersion: string; privacyVersion: string };
  termsVersion: string | null;
  privacyVersion: string | null;
  marketingOptIn: boolean;
  /** Gregorian, year-month-day. */
  birthDate: string | null;
  basics: RegistrationBasics | null;
  referral: AppliedReferral | null;
}

export interface RegistrationBasics {
  firstName: string;
  gender: Gender;
  showMe: Gender;
  city: { id: number; name: string; nameEn: string; source: 'device' | 'city' } | null;
}

export interface AgreementsRequest {
  termsVersion: string;
  privacyVersion: string;
  marketingOptIn: boolean;
}

export interface BirthDateRequest {
  calendar: 'jalali' | 'gregorian';
  year: number;
  month: number;
  day: number;
}

/** The city comes from the last device fix or by id. */
export type BasicsRequest = { firstName: string; gender: Gender; showMe: Gender } & (
  { location: 'device' } | { cityId: number }
);

/** The essentials and photo writes answer the next step alone. */
export interface RegistrationStepAnswer {
  registration: { step: RegistrationStep };
}

export interface AccountState {
  paused: boolean;
  deletionDueAt: IsoTime | null;
  restoredAt: IsoTime | null;
}

export interface DeletionAnswer {
  deletionDueAt: IsoTime;
}

export type ReferralState = 'PENDING_VALIDATION' | 'ATTRIBUTED' | 'REWARDED' | 'REJECTED';

export interface AppliedReferral {
  code: string;
  state: ReferralState;
}

export interface ReferralValidation {
  valid: boolean;
  /** "SERVICE_UNAVAILABLE" when the code could not be checked. */
  reason?: string | null;
}

export interface ReferralApplied {
  state: ReferralState;
  registrationComplete?: boolean;
}

export interface ReferralInvite {
  at: string;
  state: 'credited' | 'pending_check' | 'waiting' | 'not_counted';
  detail?: string;
  completedAt?: IsoTime;
  amount?: number;
}

export interface MyReferral {
  code: string;
  rewardEach?: number;
  applied: AppliedReferral | null;
  registrationComplete?: boolean;
  invites: ReferralInvite[];
}

export interface TermsDocument {
  lang: 'fa' | 'en';
  title: string;
  intro: string[];
  sections: TermsSection[];
}

export interface TermsSection {
  id: string;
  number: string | number;
  title: string;
  blocks: TermsBlock[];
}

/** Whatever isn't a paragraph ("p") is a list. */
export interface TermsBlock {
  kind: string;
  text?: string;
  items?: string[];
}

export interface SystemStatus {
  updateRequired: boolean;
  storeUrl?: string;
  maintenance?: { until?: IsoTime | null; statusUrl?: string } | null;
}

/** The one-time hints the member has dismissed. */
export interface Hints {
  seen: string[];
}
