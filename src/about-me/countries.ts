import { searchFold, searchKey } from '@/core/search-fold';
import type { Lang } from '@/i18n/translate';

import { COUNTRY_NAMES } from './country-names';

export interface Country {
  code: string;
  en: string;
  fa: string;
}

export const HOME = 'IR';
export const COMMON: readonly string[] = ['CA', 'DE', 'TR', 'AE', 'US', 'GB', 'SE', 'AU', 'NL', 'FR'];

/** In the order of their codes. */
export const COUNTRIES: readonly Country[] = COUNTRY_NAMES.split('\n').map((line) => {
  const [code = '', en = '', fa = ''] = line.split('|');
  return { code, en, fa };
});

const byCode = new Map(COUNTRIES.map((entry) => [entry.code, entry]));

export const countryName = (code: string, lang: Lang): string => byCode.get(code)?.[lang] ?? code;

const PERSIAN_ORDER = 'آاأإبپتثجچحخدذرزژسشصضطظعغفقکكگلمنوؤهةیيئ';

/** Texts whose plain order is the alphabet's; the phone's own collation is slow and differs between makers. */
const sortKey: Record<Lang, (name: string) => string> = {
  en: searchFold,
  // Whatever is no letter, the space too, comes after all letters.
  fa: (name) =>
    name.replaceAll('\u200c', '').replace(/./g, (sign) => {
      const place = PERSIAN_ORDER.indexOf(sign);
      return String.fromCharCode(place < 0 ? 100 + sign.charCodeAt(0) : place);
    }),
};

/** All but the home country and the common ones, in the order of the language's alphabet. */
export function otherCountries(lang: Lang): Country[] {
  return COUNTRIES.filter(({ code }) => code !== HOME && !COMMON.includes(code))
    .map((entry) => ({ entry, key: sortKey[lang](entry[lang]) }))
    .sort((a, b) => (a.key < b.key ? -1 : 1))
    .map(({ entry }) => entry);
}

/** Without the ezafe after a silent h: many members leave it out. */
const foldName = (name: string): string => searchFold(name).replace(/ه ی(?= |$)/g, 'ه');

/** Search keys that run from each word of a name to its end, so that any of its words finds it. */
function tailsOf(name: string): string[] {
  const folded = foldName(name);
  return Array.from(folded.matchAll(/[^ -]+/g), (word) => searchKey(folded.slice(word.index)));
}

// Folding five hundred names takes too long to do at every letter typed.
const tails = new Map<string, string[]>();

function keysOf(name: string): string[] {
  const known = tails.get(name) ?? tailsOf(name);
  tails.set(name, known);
  return known;
}

/** Lower is better: the code, a name's beginning as typed, its beginning once folded, a later word. */
function scoreOf({ code, en, fa }: Country, key: string, typed: string): number | null {
  if (code.toLowerCase() === key) return -1;
  const names = [en, fa];
  if (names.some((name) => keysOf(name)[0]?.startsWith(key))) {
    return names.some((name) => name.toLowerCase().startsWith(typed)) ? 0 : 0.5;
  }
  return names.some((name) => keysOf(name).some((tail) => tail.startsWith(key))) ? 1 : null;
}

/** Searches both languages; the best match comes first. */
export function searchCountries(query: string): Country[] {
  const key = searchKey(foldName(query));
  if (!key) return [];
  const typed = query.trim().toLowerCase();
  return COUNTRIES.flatMap((entry) => {
    const score = scoreOf(entry, key, typed);
    return score === null ? [] : [{ entry, score }];
  })
    .sort((a, b) => a.score - b.score)
    .map(({ entry }) => entry);
}
