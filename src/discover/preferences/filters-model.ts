import { defaultSee, GENDERS, type DatingGoal, type Gender } from '@/core/wire/common';
import type { Deck, Filters, FiltersInput } from '@/core/wire/discover';
import { seedSee } from '@/profile-setup/lists';

const DEFAULT_AGE = { min: 24, max: 34 } as const;
export const AGE_BOUNDS = { min: 18, max: 99 } as const;
export const OFFERED_GOALS = ['serious', 'friendship', 'unsure'] as const;

const LIST_FILTERS = [
  'goals',
  'jobs',
  'birthMonths',
  'relationships',
  'languages',
  'smoking',
  'exercise',
  'education',
  'alcohol',
  'birthCountries',
  'religions',
] as const satisfies (keyof Filters)[];

/** What the preferences sheet edits, and all that it saves. */
export interface PreferencesDraft {
  see: Gender[];
  ageMin: number;
  ageMax: number;
  goals: DatingGoal[];
}

/** The genders for a save that isn't about them, but must name some. */
export function keptSee(filters: Filters, own: Gender | null): Gender[] {
  const see = seedSee(filters.see, own);
  return see.length ? see : [...GENDERS];
}

/** The least that a save names: as it is saved, but for what the member has changed. */
export const keptInput = (
  filters: Filters,
  own: Gender | null,
  changes: Partial<PreferencesDraft> = {},
): FiltersInput => ({
  ageMin: filters.ageMin,
  ageMax: filters.ageMax,
  ...changes,
  see: changes.see?.length ? changes.see : keptSee(filters, own),
});

/** How far the member looks never counts as a change. */
export function filtersChanged(filters: Filters | undefined, own: Gender | null): boolean {
  if (!filters) return false;
  const { see } = filters;
  const usual = defaultSee(own);
  const seesOthers = see.length !== usual.length || see.some((gender) => !usual.includes(gender));
  return (
    filters.ageMin !== DEFAULT_AGE.min ||
    filters.ageMax !== DEFAULT_AGE.max ||
    (see.length > 0 && usual.length > 0 && seesOthers) ||
    filters.heightMin !== null ||
    filters.heightMax !== null ||
    LIST_FILTERS.some((list) => filters[list].length > 0)
  );
}

export const resetInput = (see: Gender[]): FiltersInput => ({
  ...Object.fromEntries(LIST_FILTERS.map((list) => [list, []])),
  ageMin: DEFAULT_AGE.min,
  ageMax: DEFAULT_AGE.max,
  see,
  heightMin: null,
  heightMax: null,
});

export const widenedInput = (
  filters: Filters,
  own: Gender | null,
  to: NonNullable<Deck['expansion']>['to'],
): FiltersInput => ({
  ...keptInput(filters, own),
  ...(to === 'international' ? { reach: 'other_cities', intlExpansion: true } : { reach: to }),
});

export const draftOf = (filters: Filters | undefined, own: Gender | null): PreferencesDraft => ({
  see: seedSee(filters?.see ?? [], own),
  ageMin: filters?.ageMin ?? DEFAULT_AGE.min,
  ageMax: filters?.ageMax ?? DEFAULT_AGE.max,
  goals: filters?.goals.filter((goal) => OFFERED_GOALS.some((offered) => offered === goal)) ?? [],
});

/** Where the own gender suggests nobody, the choice stays. */
export function resetDraft({ see }: PreferencesDraft, own: Gender | null): PreferencesDraft {
  const fresh = draftOf(undefined, own);
  return fresh.see.length ? fresh : { ...fresh, see };
}
