import {
  ALCOHOL,
  BODY,
  DONE_AT,
  EDU_FIELD_MAX,
  EDUCATION,
  EXERCISE,
  HEIGHT,
  HOOKAH,
  LANG_NAME_MAX,
  LANGUAGE_CHIPS,
  LEVELS,
  RELIGION_OTHER_MAX,
  RELIGIONS,
  SMOKING,
  UNANSWERED,
  UNDISCLOSED,
  WEIGHT_KG,
  type AboutFacts,
  type AboutPatch,
} from '@/core/wire/about';
import { isBirthCountryAnswer } from '@/core/wire/birth-countries';
import {
  ABOUT_SECTIONS,
  type AboutSection,
  type MyProfile,
  type OwnAbout,
  type SpokenLanguage,
} from '@/core/wire/profile';

import { fieldsOf, flag, integer, listOf, oneOf, optional, orNull, text } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area } from '../kit/service';
import { signedIn } from './members';
import { profileOf, toldBy } from './profile';

const clearable = <T>(is: (value: unknown) => value is T) => optional(orNull(is));
const choice = <T extends string>(values: readonly T[]) =>
  clearable(oneOf([...values, UNDISCLOSED] as const));
const within = ({ min, max }: { min: number; max: number }) =>
  clearable((value): value is number => integer(value) && value >= min && value <= max);
const words =
  (max: number) =>
  (value: unknown): value is string =>
    text(value) && value.trim() !== '' && value.length <= max;

function isLanguage(value: unknown): value is SpokenLanguage {
  const { code, level, name } = Object(value);
  const known = oneOf([...LANGUAGE_CHIPS, 'mzn'])(code) && clearable(oneOf(LEVELS))(level);
  return known && (code === 'other' ? words(LANG_NAME_MAX)(name) : name === undefined);
}

const isLanguages = (value: unknown): value is SpokenLanguage[] =>
  listOf(isLanguage)(value) && new Set(value.map(({ code }) => code)).size === value.length;

const PATCH = {
  heightCm: within(HEIGHT),
  heightUndisclosed: optional(flag),
  exercise: choice(EXERCISE),
  education: choice(EDUCATION),
  educationField: clearable(words(EDU_FIELD_MAX)),
  languages: optional(isLanguages),
  birthCountry: clearable((value): value is string => text(value) && isBirthCountryAnswer(value)),
  smoking: choice(SMOKING),
  hookah: clearable(oneOf(HOOKAH)),
  alcohol: choice(ALCOHOL),
  religion: choice(RELIGIONS),
  religionOther: clearable(words(RELIGION_OTHER_MAX)),
  weightKg: within(WEIGHT_KG),
  bodyDesc: choice(BODY),
  heightVisible: optional(flag),
  exerciseVisible: optional(flag),
  educationVisible: optional(flag),
  languagesVisible: optional(flag),
  birthCountryVisible: optional(flag),
  smokingVisible: optional(flag),
  alcoholVisible: optional(flag),
  religionVisible: optional(flag),
  bodyDescVisible: optional(flag),
};

/** To prefer not to say is an answer too. */
function counted(facts: AboutFacts): OwnAbout {
  const answers: Record<AboutSection, unknown> = {
    ...facts,
    height: facts.heightUndisclosed || facts.heightCm,
    languages: facts.languages.length,
    birth_country: facts.birthCountry,
    weight: facts.weightKg ?? facts.bodyDesc,
  };
  const answered = ABOUT_SECTIONS.filter((section) => answers[section]);
  return { ...facts, answered, done: answered.length >= DONE_AT };
}

export const about: Area = ({ api }, service) => {
  api.put('/profile/about', (request): MyProfile => {
    const member = signedIn(request);
    const told = toldBy(member);
    const patch = fieldsOf<AboutPatch>(request, PATCH);
    // A height takes back the wish not to say it.
    const facts = {
      ...UNANSWERED,
      ...told.about,
      ...(patch.heightCm && { heightUndisclosed: false }),
      ...patch,
    };
    if (facts.religion === 'other' && !facts.religionOther)
      refuse(400, 'invalid_request', { field: 'religionOther' });
    facts.languages = facts.languages.map(({ code, level, name }) => ({ code, level, name }));
    told.about = counted(facts);
    return profileOf(service, member);
  });
};
