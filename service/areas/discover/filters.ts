import type { FastifyRequest } from 'fastify';

import { DATING_GOALS, DISPLAY_CALENDARS, GENDERS, defaultSee } from '@/core/wire/common';
import { REACHES, RELIGION_FILTERS, type Filters, type FiltersInput } from '@/core/wire/discover';
import type { OwnAbout } from '@/core/wire/profile';

import { fieldsOf, flag, integer, listOf, oneOf, optional, orNull, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Service } from '../../kit/service';
import { personOf } from '../../people/people';
import { ageOf, birthMonth, perMember, type Member } from '../members';
import { toldBy } from '../profile';
import { registrationOf } from '../registration-state';
import { localeOf } from '../settings';

const savedFilters = perMember<Partial<Filters>>('filters', () => ({}));

/** What the registration suggests. */
function usualFilters(member: Member): Filters {
  const { showMe } = registrationOf(member);
  return {
    ageMin: 24,
    ageMax: 34,
    maxDistanceKm: 50,
    see: personOf(member)?.see ?? (showMe ? [showMe] : defaultSee(member.gender)),
    reach: 'same_city',
    intlExpansion: false,
    verifiedOnly: true,
    goals: [],
    jobs: [],
    birthMonths: [],
    birthMonthsCalendar: localeOf(member).calendar,
    relationships: [],
    heightMin: null,
    heightMax: null,
    languages: [],
    smoking: [],
    exercise: [],
    education: [],
    alcohol: [],
    birthCountries: [],
    religions: [],
  };
}

export const filtersOf = (member: Member): Filters => ({ ...usualFilters(member), ...savedFilters(member) });

/** As the app resets them: whom the member wants to see stays. */
export const resetFilters = (member: Member): Filters => ({
  ...usualFilters(member),
  see: filtersOf(member).see,
});

export function saveFilters(member: Member, change: Partial<Filters>): Filters {
  Object.assign(savedFilters(member), change);
  return filtersOf(member);
}

const within =
  (min: number, max: number) =>
  (value: unknown): value is number =>
    integer(value) && value >= min && value <= max;

const texts = optional(listOf(text));
const months = listOf(within(1, 12));
const height = optional(orNull(within(100, 250)));

function monthsInput(value: unknown): value is FiltersInput['birthMonths'] {
  const record: { calendar?: unknown; months?: unknown } = Object(value);
  return optional(months)(value) || (oneOf(DISPLAY_CALENDARS)(record.calendar) && months(record.months));
}

/** The fields that a request names; the others keep their saved values. */
export function changeOf(request: FastifyRequest, member: Member): Partial<Filters> {
  const {
    birthMonths: born,
    verifiedOnly: _always,
    ...change
  } = fieldsOf<FiltersInput>(request, {
    ageMin: within(18, 99),
    ageMax: within(18, 99),
    see: listOf(oneOf(GENDERS)),
    maxDistanceKm: optional(within(1, 500)),
    reach: optional(oneOf(REACHES)),
    intlExpansion: optional(flag),
    verifiedOnly: optional(flag),
    goals: optional(listOf(oneOf(DATING_GOALS))),
    jobs: texts,
    birthMonths: monthsInput,
    relationships: texts,
    heightMin: height,
    heightMax: height,
    languages: texts,
    smoking: texts,
    exercise: texts,
    education: texts,
    alcohol: texts,
    birthCountries: texts,
    religions: optional(listOf(oneOf(RELIGION_FILTERS))),
  });
  if (!change.see.length) refuse(400, 'invalid_request', { field: 'see' });
  if (change.ageMin > change.ageMax) refuse(400, 'invalid_request', { field: 'ageMin' });
  if (!born) return change;
  const { calendar, months } = Array.isArray(born) ? { ...localeOf(member), months: born } : born;
  return { ...change, birthMonths: months, birthMonthsCalendar: calendar };
}

const among = <T>(wanted: readonly T[], value: T | null | undefined) =>
  !wanted.length || wanted.some((each) => each === value);

/** A fact filters only those who show it: else a filter would give away what they hide. */
const amongShown = (wanted: readonly string[], shown: boolean, value: string | null) =>
  !shown || value === null || value === 'undisclosed' || value === 'XX' || among(wanted, value);

function fitsFacts(filters: Filters, about: OwnAbout): boolean {
  const cm = about.heightVisible && !about.heightUndisclosed ? about.heightCm : null;
  const spoken = about.languagesVisible ? about.languages : [];
  return (
    (cm === null || (cm >= (filters.heightMin ?? cm) && cm <= (filters.heightMax ?? cm))) &&
    (!spoken.length || spoken.some(({ code }) => among(filters.languages, code))) &&
    amongShown(filters.smoking, about.smokingVisible, about.smoking) &&
    amongShown(filters.exercise, about.exerciseVisible, about.exercise) &&
    amongShown(filters.education, about.educationVisible, about.education) &&
    amongShown(filters.alcohol, about.alcoholVisible, about.alcohol) &&
    amongShown(filters.birthCountries, about.birthCountryVisible, about.birthCountry) &&
    // Religion alone asks for it to be shown.
    among<string>(filters.religions, about.religionVisible ? about.religion : null)
  );
}

/** Everything but the reach. */
export function fitsFilters(service: Service, filters: Filters, person: Member): boolean {
  const age = ageOf(service, person) ?? 0;
  const { goal, job, relationship, about } = toldBy(person);
  return (
    among(filters.see, person.gender) &&
    age >= filters.ageMin &&
    age <= filters.ageMax &&
    among(filters.goals, goal) &&
    among(filters.jobs, job?.visible ? job.key : null) &&
    among(filters.birthMonths, birthMonth(person, filters.birthMonthsCalendar)) &&
    among(filters.relationships, relationship) &&
    (about ? fitsFacts(filters, about) : !filters.religions.length)
  );
}
