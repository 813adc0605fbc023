/** ISO-8601 date-time in UTC, as "2025-03-21T08:30:00Z". */
export type IsoTime = string;

/** The error body of every answer outside 2xx. */
export interface ApiError {
  code: string;
  /** For developers; never shown. */
  message: string;
  /** "QRL-" and four characters of Crockford's base 32. */
  ref: string;
  field?: string;
  retryable?: boolean;
  retryAfterSec?: number;
  details?: Record<string, unknown>;
}

export interface Paginated<Item> {
  items: Item[];
  /** Null on the last page; an empty page may still have a following one. */
  nextCursor: string | null;
}

export const GENDERS = ['woman', 'man', 'another'] as const;
export type Gender = (typeof GENDERS)[number];

export type SeeGenders = Gender[];
/** One to three genders. */
export type SeeGendersInput = Gender[];

/** The genders a member sees until they choose. */
export function defaultSee(gender: Gender | null): Gender[] {
  if (gender === 'man') return ['woman'];
  if (gender === 'woman') return ['man'];
  return [];
}

export const DATING_GOALS = ['serious', 'friendship', 'talk_first', 'unsure'] as const;
export type DatingGoal = (typeof DATING_GOALS)[number];

/** The Jalali months, 1 to 12. */
export const PERSIAN_MONTHS = [
  'farvardin',
  'ordibehesht',
  'khordad',
  'tir',
  'mordad',
  'shahrivar',
  'mehr',
  'aban',
  'azar',
  'dey',
  'bahman',
  'esfand',
] as const;
export type PersianMonth = (typeof PERSIAN_MONTHS)[number];

export const DISPLAY_CALENDARS = ['jalali', 'gregorian'] as const;
export type DisplayCalendar = (typeof DISPLAY_CALENDARS)[number];

export interface CalendarMonth {
  calendar: DisplayCalendar;
  /** 1 to 12. */
  month: number;
}

export const PHOTO_STATUSES = ['pending', 'approved', 'rejected'] as const;
export type PhotoStatus = (typeof PHOTO_STATUSES)[number];

export const MESSAGE_FLAGS = ['off_platform', 'tone'] as const;
export type MessageFlag = (typeof MESSAGE_FLAGS)[number];

export const DISTANCE_BANDS = ['lt2', 'lt5', 'lt15', 'same_city', 'other_city', 'international'] as const;
export type DistanceBand = (typeof DISTANCE_BANDS)[number];

/** Carries how long the member has been away from the app. */
export const PRESENCE_HEADER = 'X-Quorel-Presence';
