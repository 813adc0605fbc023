import { createContext, use } from 'react';

import { digits } from '@/core/digits';

import type { Dir } from './bidi';
import { formatDate, type CivilDate, type DateOptions } from './dates';
import { formatClock, formatNumber } from './numbers';
import { translate, type Lang, type TextKey, type Variables } from './translate';

type StemOf<Key, Form extends string> = Key extends `${infer Stem}.${Form}` ? Stem : never;
export type PluralStem = StemOf<TextKey, 'one'> & StemOf<TextKey, 'other'>;

export interface I18n {
  lang: Lang;
  dir: Dir;
  isRTL: boolean;
  t: (key: TextKey, variables?: Variables) => string;
  /** Plural lookup: the key is a stem with the endings ".one" and ".other". */
  tn: (stem: PluralStem, count: number, variables?: Variables) => string;
  num: (value: number, decimals?: number) => string;
  digits: (value: string | number) => string;
  /** A duration in seconds as minutes and seconds. */
  clock: (seconds: number) => string;
  date: (date: CivilDate, options?: DateOptions) => string;
  /** Resolves once the new language stands and the veil over the change is gone. */
  switchLanguage: (target: Lang) => Promise<void>;
}

export const I18nContext = createContext<I18n | null>(null);

export function useI18n(): I18n {
  const i18n = use(I18nContext);
  if (!i18n) throw new Error('useI18n outside I18nProvider');
  return i18n;
}

export function createI18n(lang: Lang, switchLanguage: I18n['switchLanguage']): I18n {
  const isRTL = lang === 'fa';
  return {
    lang,
    dir: isRTL ? 'rtl' : 'ltr',
    isRTL,
    t: (key, variables) => translate(lang, key, variables),
    tn: (stem, count, variables) => {
      const form = lang === 'en' && count === 1 ? 'one' : 'other';
      return translate(lang, `${stem}.${form}`, { count, ...variables });
    },
    num: (value, decimals) => formatNumber(value, lang, decimals),
    digits: (value) => digits(value, lang),
    clock: (seconds) => formatClock(seconds, lang),
    date: (date, options) => formatDate(date, lang, options),
    switchLanguage,
  };
}
