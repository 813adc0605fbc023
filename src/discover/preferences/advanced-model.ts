import { HEIGHT } from '@/core/wire/about';
import type { Filters } from '@/core/wire/discover';

export const LIST_ROWS = [
  'languages',
  'smoking',
  'exercise',
  'education',
  'alcohol',
  'birthCountries',
  'religions',
] as const;
export type ListRow = (typeof LIST_ROWS)[number];

export type AdvancedDraft = Pick<Filters, 'heightMin' | 'heightMax' | ListRow>;

/** The country sheet adds no more than this. */
export const MAX_COUNTRIES = 20;

/** One chip stands for Gilaki and Mazani, which profiles may name apart. */
const GILAKI = 'glk';
const MAZANI = 'mzn';

/** Without saved filters: "Any" everywhere. */
export const advancedDraftOf = (filters?: Filters): AdvancedDraft => ({
  heightMin: filters?.heightMin ?? null,
  heightMax: filters?.heightMax ?? null,
  languages: filters?.languages ?? [],
  smoking: filters?.smoking ?? [],
  exercise: filters?.exercise ?? [],
  education: filters?.education ?? [],
  alcohol: filters?.alcohol ?? [],
  birthCountries: filters?.birthCountries ?? [],
  religions: filters?.religions ?? [],
});

export function toggleOption(list: readonly string[], value: string): string[] {
  const together = value === GILAKI ? [GILAKI, MAZANI] : [value];
  const others = list.filter((each) => !together.includes(each));
  return list.includes(value) ? others : [...others, ...together];
}

export const chosenCount = (list: readonly string[]): number =>
  list.filter((value) => value !== MAZANI).length;

/** The whole range is no bound at all. */
export const heightBounds = (low: number, high: number) =>
  low === HEIGHT.min && high === HEIGHT.max
    ? { heightMin: null, heightMax: null }
    : { heightMin: low, heightMax: high };
