import { DONE_AT, SUGGEST, type AboutPatch } from '@/core/wire/about';
import { ABOUT_SECTIONS, type AboutSection, type OwnAbout } from '@/core/wire/profile';

export const FIELDS = ABOUT_SECTIONS;
export type Field = AboutSection;
export const TOTAL = FIELDS.length;

/** The weight's switch governs the body description: the number is never shown. */
export const VISIBLE_KEY = {
  height: 'heightVisible',
  exercise: 'exerciseVisible',
  education: 'educationVisible',
  languages: 'languagesVisible',
  birth_country: 'birthCountryVisible',
  smoking: 'smokingVisible',
  alcohol: 'alcoholVisible',
  religion: 'religionVisible',
  weight: 'bodyDescVisible',
} as const satisfies Record<Field, keyof OwnAbout>;

/** Every fact without an answer. */
export const CLEAR_PATCH: Record<Field, AboutPatch> = {
  height: { heightCm: null, heightUndisclosed: false },
  exercise: { exercise: null },
  education: { education: null, educationField: null },
  languages: { languages: [] },
  birth_country: { birthCountry: null },
  smoking: { smoking: null, hookah: null },
  alcohol: { alcohol: null },
  religion: { religion: null, religionOther: null },
  weight: { weightKg: null, bodyDesc: null },
};

export const isField = (value: unknown): value is Field => FIELDS.some((field) => field === value);

export const isAnswered = (about: OwnAbout | null, field: Field): boolean =>
  !!about?.answered.includes(field);

export const answered = (about: OwnAbout | null): Field[] =>
  FIELDS.filter((field) => isAnswered(about, field));

export const isShown = (about: OwnAbout | null, field: Field): boolean =>
  about?.[VISIBLE_KEY[field]] === true;

export const suggestions = (about: OwnAbout | null, count = 3) =>
  SUGGEST.filter((field) => !isAnswered(about, field)).slice(0, count);

/** What a save achieved that took the number of answers from `before` to `after`. */
export function milestone(before: number, after: number): 'all' | 'done' | null {
  if (before < TOTAL && after >= TOTAL) return 'all';
  return before < DONE_AT && after >= DONE_AT ? 'done' : null;
}

/** The facts of a reminder, less those that were answered since the service listed them. */
export const stillMissing = (listed: string[], about: OwnAbout | null): Field[] =>
  listed.filter(isField).filter((field) => !isAnswered(about, field));
