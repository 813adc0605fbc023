import type { OwnAbout } from './profile';

/** The prefer-not-to-say answer of every choice; the country of birth and the height have their own. */
export const UNDISCLOSED = 'undisclosed';

// The answers a member can choose, in the order in which they are offered.
export const EXERCISE = ['never', 'sometimes', 'often', 'daily'] as const;
export const EDUCATION = [
  'high_school',
  'associate',
  'bachelor',
  'master',
  'phd',
  'trade_other',
  'studying',
] as const;
export const SMOKING = ['no', 'sometimes', 'yes', 'quitting'] as const;
export const HOOKAH = ['no', 'sometimes', 'yes'] as const;
export const ALCOHOL = ['no', 'socially', 'sometimes'] as const;
export const RELIGIONS = [
  'muslim',
  'christian',
  'zoroastrian',
  'jewish',
  'bahai',
  'spiritual',
  'not_religious',
  'other',
] as const;
export const BODY = ['slim', 'average', 'athletic', 'curvy', 'plus'] as const;
/** "glk" stands for Gilaki and Mazani; older answers also hold "mzn". */
export const LANGUAGE_CHIPS = [
  'fa',
  'en',
  'az',
  'ku',
  'ar',
  'de',
  'fr',
  'tr',
  'es',
  'hy',
  'glk',
  'lrc',
  'bal',
  'other',
] as const;
export const LEVELS = ['basic', 'good', 'native'] as const;

/** `start` is where the picker opens. */
export const HEIGHT = { min: 140, max: 210, start: 168 } as const;
export const WEIGHT_KG = { min: 40, max: 160, start: 64 } as const;

export const EDU_FIELD_MAX = 30;
export const RELIGION_OTHER_MAX = 30;
export const LANG_NAME_MAX = 20;

/** With this many facts answered the section counts as done. */
export const DONE_AT = 5;

/** The order in which unanswered facts are asked for; religion and weight never are. */
export const SUGGEST = [
  'height',
  'languages',
  'exercise',
  'education',
  'smoking',
  'birth_country',
  'alcohol',
] as const;

/** What the member sets; the service counts the answers. */
export type AboutFacts = Omit<OwnAbout, 'answered' | 'done'>;
/** Holds only what changes. */
export type AboutPatch = Partial<AboutFacts>;

/** Before the first answer. Religion and the body description start hidden. */
export const UNANSWERED: AboutFacts = {
  heightCm: null,
  heightUndisclosed: false,
  heightVisible: true,
  exercise: null,
  exerciseVisible: true,
  education: null,
  educationField: null,
  educationVisible: true,
  languages: [],
  languagesVisible: true,
  birthCountry: null,
  birthCountryVisible: true,
  smoking: null,
  hookah: null,
  smokingVisible: true,
  alcohol: null,
  alcoholVisible: true,
  religion: null,
  religionOther: null,
  religionVisible: false,
  weightKg: null,
  bodyDesc: null,
  bodyDescVisible: false,
};

/** The service decides whether a reminder is due and which facts it lists. */
export interface AboutReminders {
  nudge?: { fields: string[] } | null;
  feedCard?: { fields: string[] } | null;
}
