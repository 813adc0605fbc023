import type { DisplayCalendar, Gender } from '@/core/wire/common';
import type { Filters, FiltersInput } from '@/core/wire/discover';

import { seedSee } from '../../lists';
import { STATUS_FILTER } from '../../options';

export const AGE = { min: 18, max: 99 };
const WIDEN_YEARS = 3;

/** The part of the filters that the setup asks about. */
export interface Wishes {
  see: Gender[];
  ageMin: number;
  ageMax: number;
  jobs: string[];
  months: number[];
  /** The one that the months are counted in. */
  calendar: DisplayCalendar;
  relationships: string[];
}

/** Months of the other calendar and statuses that aren't offered can't be shown, and are left out. */
export const wishesOf = (saved: Filters, own: Gender | null, calendar: DisplayCalendar): Wishes => ({
  see: seedSee(saved.see, own),
  ageMin: saved.ageMin,
  ageMax: saved.ageMax,
  jobs: saved.jobs,
  months: saved.birthMonthsCalendar === calendar ? saved.birthMonths : [],
  calendar,
  relationships: saved.relationships.filter((status) => STATUS_FILTER.some((offered) => offered === status)),
});

/** The language can change over the form: Farvardin must not become January. */
export const wishesIn = (wishes: Wishes, calendar: DisplayCalendar): Wishes =>
  wishes.calendar === calendar ? wishes : { ...wishes, months: [], calendar };

export const widened = ({ see, ageMin, ageMax, calendar }: Wishes): Wishes => ({
  see,
  ageMin: Math.max(AGE.min, ageMin - WIDEN_YEARS),
  ageMax: Math.min(AGE.max, ageMax + WIDEN_YEARS),
  jobs: [],
  months: [],
  calendar,
  relationships: [],
});

/** Null while nobody is wanted. */
export const inputOf = ({ months, calendar, ...wishes }: Wishes): FiltersInput | null =>
  wishes.see.length ? { ...wishes, birthMonths: { calendar, months } } : null;
