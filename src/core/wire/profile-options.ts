// The fixed answers of a profile and their limits, which the service holds too.
import type { Job } from './profile';

/**
 * 'custom' and 'undisclosed' are left out because `jobOf` yields them for the other two forms of
 * `JobAnswer`.
 */
export const JOB_KEYS = [
  'software',
  'medicine',
  'engineering',
  'teaching',
  'business',
  'design',
  'marketing',
  'finance',
  'law',
  'architecture',
  'student',
  'media',
  'nursing',
  'hospitality',
  'fashion',
  'sports',
  'government',
  'transport',
  'research',
  'freelance',
] as const;
export type JobKey = (typeof JOB_KEYS)[number];

export const CUSTOM_JOB_MAX = 40;

export type JobAnswer = { job: JobKey } | { custom: string } | { undisclosed: true };

/** The job that such an answer stands for. */
export function jobOf(answer: JobAnswer): Job {
  // Tests that the property is present, not what it holds; the text passes on unchanged and
  // `CUSTOM_JOB_MAX` is not applied here.
  if ('custom' in answer) return { key: 'custom', custom: answer.custom };
  // { job: 'law' } becomes { key: 'law', custom: null }, and { undisclosed: true } becomes the key
  // 'undisclosed'.
  return { key: 'job' in answer ? answer.job : 'undisclosed', custom: null };
}

/**
 * Here 'undisclosed' is an ordinary key, whereas for jobs it is a separate form of answer.
 */
export const RELATIONSHIP_KEYS = [
  'single',
  'separated',
  'divorced',
  'widowed',
  'married',
  'friendship_first',
  'undisclosed',
] as const;
export type RelationshipKey = (typeof RELATIONSHIP_KEYS)[number];

/**
 * The last two say that there is no pet and also stand in `NO_PET`; a further key of that sort
 * belongs in both.
 */
export const PET_KEYS = [
  'cat',
  'dog',
  'bird',
  'fish',
  'small',
  'other',
  'none_like',
  'not_pet_person',
] as const;
export type PetKey = (typeof PET_KEYS)[number];

/** Each of these stands alone. */
export const NO_PET: ReadonlySet<string> = new Set<PetKey>(['none_like', 'not_pet_person']);

export const PROMPTS = ['perfect_friday', 'talk_all_night', 'in_my_element'] as const;
export type PromptKey = (typeof PROMPTS)[number];

export const PROMPT_MAX = 150;

export const PLACE_KINDS = [
  'cafe',
  'park',
  'bookshop',
  'bridge',
  'museum',
  'cinema',
  'restaurant',
  'gallery',
  'mountain',
  'bazaar',
  'library',
  'theatre',
  'mall',
  'other',
] as const;
export type PlaceKind = (typeof PLACE_KINDS)[number];

export const MAX_PLACES = 3;

export const VOICE_INTRO_SECONDS = { min: 3, max: 30 } as const;
