import { UNDISCLOSED } from '@/core/wire/about';
import { BIRTH_COUNTRY_UNDISCLOSED, isBirthCountryCode } from '@/core/wire/birth-countries';
import type { PublicAbout } from '@/core/wire/discover';
import type { OwnAbout, SpokenLanguage } from '@/core/wire/profile';
import { aboutValue } from '@/i18n/labels';
import { translate, type Lang } from '@/i18n/translate';

import { countryName } from './countries';
import type { Field } from './fields';

/** An answer in the words of a family of texts; one that only a newer service knows reads as it is. */
export function choiceText(lang: Lang, family: string, value: string): string {
  if (value === UNDISCLOSED) return translate(lang, 'about.field.undisclosed');
  return aboutValue(lang, family, value) ?? value;
}

export const countryText = (lang: Lang, code: string): string =>
  code === BIRTH_COUNTRY_UNDISCLOSED ? translate(lang, 'about.field.undisclosed') : countryName(code, lang);

/** The country whose flag stands beside the value of this fact. */
export function flagOf(about: OwnAbout | null, field: Field): string | null {
  const code = field === 'birth_country' ? (about?.birthCountry ?? null) : null;
  return code === BIRTH_COUNTRY_UNDISCLOSED ? null : code;
}

function languageList(lang: Lang, entries: SpokenLanguage[], style: 'short' | 'abbr'): string {
  const nameOf = ({ code, name }: SpokenLanguage) =>
    code === 'other'
      ? (name ?? translate(lang, 'about.lang.other'))
      : choiceText(lang, `lang.${style}`, code);
  return entries.map(nameOf).join(' · ');
}

function religionText(lang: Lang, religion: string, ownWord: string | null): string {
  if (religion === 'other') return ownWord ?? translate(lang, 'about.religion.other');
  return choiceText(lang, 'short.religion', religion);
}

/** The hub's tiles and the editor's rows word some facts differently. */
const WORDING = {
  hub: {
    height: 'about.v.height',
    exercise: 'v.exercise',
    education: 'v.education',
    languages: 'short',
    smoking: 'v.smoking',
  },
  editor: {
    height: 'about.v.heightCm',
    exercise: 'short.exercise',
    education: 'education',
    languages: 'abbr',
    smoking: 'smoking',
  },
} as const;

function valueText(place: keyof typeof WORDING, lang: Lang, about: OwnAbout, field: Field): string | null {
  const wording = WORDING[place];
  const choice = (family: string, value: string | null) => (value ? choiceText(lang, family, value) : null);
  switch (field) {
    case 'height':
      if (about.heightUndisclosed) return translate(lang, 'about.field.undisclosed');
      return about.heightCm === null ? null : translate(lang, wording.height, { cm: about.heightCm });
    case 'exercise':
      return choice(wording.exercise, about.exercise);
    case 'education': {
      const level = choice(wording.education, about.education);
      if (!level || !about.educationField || about.education === UNDISCLOSED) return level;
      return translate(lang, 'about.v.withField', { level, field: about.educationField });
    }
    case 'languages':
      return languageList(lang, about.languages, wording.languages) || null;
    case 'birth_country':
      return about.birthCountry ? countryText(lang, about.birthCountry) : null;
    case 'smoking': {
      const smoking = choice(wording.smoking, about.smoking);
      const hookah = choice('v.hookah', about.hookah);
      // Answered alone, it is what others see.
      if (!smoking && hookah) return translate(lang, 'about.pub.hookah', { hookah });
      if (!smoking || !hookah || place === 'hub' || about.smoking === UNDISCLOSED) return smoking;
      return translate(lang, 'about.v.smokingHookah', { smoking, hookah });
    }
    case 'alcohol':
      return choice('v.alcohol', about.alcohol);
    case 'religion':
      return about.religion && religionText(lang, about.religion, about.religionOther);
    case 'weight':
      return about.weightKg === null ? choice('body', about.bodyDesc) : translate(lang, 'about.v.weight');
  }
}

/** Null where the fact holds nothing. */
export const hubValue = (lang: Lang, about: OwnAbout | null, field: Field) =>
  about && valueText('hub', lang, about, field);

export const editorValue = (lang: Lang, about: OwnAbout | null, field: Field) =>
  about && valueText('editor', lang, about, field);

export interface AboutChip {
  key: Exclude<Field, 'weight'> | 'hookah' | 'body';
  value: string;
  text: string;
}

/** Another person's facts, without those that have no words here; a card leaves out hookah, religion and body. */
export function publicChips(lang: Lang, about: PublicAbout, variant: 'card' | 'details'): AboutChip[] {
  const { heightCm, birthCountry, religion } = about;
  const chips: AboutChip[] = [];
  const add = (key: AboutChip['key'], value: string, text: string) =>
    text && chips.push({ key, value, text });
  const addChoice = (key: AboutChip['key'], family: string, value: string | null) =>
    value && add(key, value, aboutValue(lang, family, value) ?? '');
  const details = variant === 'details';

  if (heightCm) add('height', String(heightCm), translate(lang, 'about.v.heightCm', { cm: heightCm }));
  addChoice('exercise', 'pub.exercise', about.exercise);
  addChoice('education', 'education', about.education);
  const languages = about.languages.filter(
    ({ code }) => code === 'other' || aboutValue(lang, 'lang.abbr', code),
  );
  add('languages', '', languageList(lang, languages, 'abbr'));
  if (birthCountry && isBirthCountryCode(birthCountry)) {
    const country = countryName(birthCountry, lang);
    add('birth_country', birthCountry, translate(lang, 'about.pub.bornIn', { country }));
  }
  addChoice('smoking', 'pub.smoking', about.smoking);
  const hookah = details && about.hookah && aboutValue(lang, 'v.hookah', about.hookah);
  if (hookah) add('hookah', hookah, translate(lang, 'about.pub.hookah', { hookah }));
  addChoice('alcohol', 'pub.alcohol', about.alcohol);
  const told = religion === 'other' || aboutValue(lang, 'short.religion', religion ?? '');
  if (details && religion && told)
    add('religion', religion, religionText(lang, religion, about.religionOther));
  if (details) addChoice('body', 'body', about.bodyDesc);
  return chips;
}
