import type { Lang } from '@/core/prefs';
import type { Gender } from '@/core/wire/common';
import type { BasicsRequest, RegistrationBasics } from '@/core/wire/registration';

import { defaultShowMe } from './rules';

export const MAX_NAME = 30;

export interface CityPick {
  id: number;
  /** In the language of the app. */
  name: string;
  source: 'city' | 'device';
}

export interface Essentials {
  name: string;
  gender: Gender | null;
  showMe: Gender | null;
  /** The member picked whom to see; until then it follows their gender. */
  chosen: boolean;
  city: CityPick | null;
}

/** A city's name where either language may be missing. */
export function cityName(lang: Lang, city: { name?: string | null; nameEn?: string | null }): string {
  const [own, other] = lang === 'fa' ? [city.name, city.nameEn] : [city.nameEn, city.name];
  return own || other || '';
}

export function savedEssentials(lang: Lang, basics: RegistrationBasics | null | undefined): Essentials {
  const { firstName = '', gender = null, showMe = null, city = null } = basics ?? {};
  return {
    name: firstName,
    gender,
    showMe: showMe ?? defaultShowMe(gender),
    chosen: showMe !== null,
    city: city && { id: city.id, name: cityName(lang, city), source: city.source },
  };
}

export const withGender = (form: Essentials, gender: Gender): Essentials => ({
  ...form,
  gender,
  showMe: form.chosen ? form.showMe : defaultShowMe(gender),
});

export interface Missing {
  name: boolean;
  gender: boolean;
  showMe: boolean;
}

export const missingIn = (form: Essentials): Missing => ({
  name: !form.name.trim(),
  gender: !form.gender,
  showMe: !form.showMe,
});

/** null until everything is there. */
export function basicsRequest({ name, gender, showMe, city }: Essentials): BasicsRequest | null {
  if (!name.trim() || !gender || !showMe || !city) return null;
  const who = { firstName: name.trim(), gender, showMe };
  return city.source === 'device' ? { ...who, location: 'device' } : { ...who, cityId: city.id };
}
