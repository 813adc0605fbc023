import { searchKey, searchWords } from '@/core/search-fold';
import {
  INTEREST_KEYS,
  INTEREST_PARENT,
  INTEREST_SUBS,
  type InterestKey,
  type InterestSubKey,
} from '@/core/wire/interests';

import { hasText, translate } from './translate';
import type { Lang } from './translate';

export type AnyInterest = InterestKey | InterestSubKey;

/** What members type besides the labels. */
const ALSO: Partial<Record<AnyInterest, string[]>> = {
  music: ['آهنگ', 'موزیک'],
  music_traditional: ['موسیقی سنتی', 'traditional music'],
  music_jazz: ['جاز'],
  film: ['سینما', 'movies', 'cinema'],
  film_anime: ['انیمه', 'anime'],
  books: ['کتاب‌خوانی', 'reading'],
  cooking: ['آشپزی', 'غذا', 'cooking'],
  cooking_home: ['آشپزی در خانه'],
  cooking_cafe: ['قهوه', 'coffee'],
  cooking_street: ['غذای خیابانی'],
  cooking_veg: ['vegan'],
  travel_nature: ['طبیعت‌گردی'],
  travel_camp: ['کمپ'],
  sport_football: ['soccer'],
  sport_gym: ['بدنسازی', 'fitness'],
  sport_running: ['دو'],
  sport_hiking: ['کوه‌نوردی', 'کوه‌پیمایی', 'mountain', 'trekking'],
  sport_cycling: ['دوچرخه‌سواری', 'bike'],
  art_photography: ['عکس'],
  art_calligraphy: ['خوشنویسی'],
  art_pottery: ['سفالگری'],
  art_theater: ['theater'],
  games_video: ['گیم'],
  games_card: ['پاسور'],
  nature_gardening: ['باغبانی'],
  nature_beach: ['دریا'],
  tech: ['تکنولوژی', 'علم'],
  tech_programming: ['coding'],
  home_plants: ['گل و گیاه'],
  home_pets: ['حیوان خانگی'],
};

/** Offered before the first search for people. */
export const PEOPLE_SEARCH_SUGGESTIONS = [
  'sport_hiking',
  'books',
  'cooking',
  'art_photography',
  'music_traditional',
  'travel',
] as const satisfies readonly AnyInterest[];

/** Offered when nothing nearer is left. */
const ALWAYS_NEAR = ['sport', 'travel', 'nature', 'music'] as const;

/** Every interest, each followed by its sub-interests. */
export const INTEREST_TERM_KEYS: readonly AnyInterest[] = INTEREST_KEYS.flatMap((key) => [
  key,
  ...INTEREST_SUBS[key],
]);

/** The label, or nothing for a key this version doesn't know. */
export function interestLabel(key: string, lang: Lang): string | undefined {
  const text = `j3.int.${key}`;
  return hasText(text) ? translate(lang, text) : undefined;
}

let terms: Map<AnyInterest, string[]> | undefined;

/** Made at the first search, not at start-up. */
function termsOf(key: AnyInterest): string[] {
  terms ??= new Map(
    INTEREST_TERM_KEYS.map((each) => {
      const texts = [interestLabel(each, 'fa'), interestLabel(each, 'en'), ...(ALSO[each] ?? [])];
      return [each, texts.map(searchKey)];
    }),
  );
  return terms.get(key)!;
}

const isParent = (key: AnyInterest): key is InterestKey => key in INTEREST_SUBS;

const hitsOf = (word: string): AnyInterest[] =>
  word ? INTEREST_TERM_KEYS.filter((key) => termsOf(key).some((term) => term.includes(word))) : [];

/** The interests a folded word stands for; an interest brings its sub-interests. */
export function interestKeysFor(word: string): AnyInterest[] {
  const hits = new Set(hitsOf(word));
  return INTEREST_TERM_KEYS.filter(
    (key) => hits.has(key) || (!isParent(key) && hits.has(INTEREST_PARENT[key])),
  );
}

export const interestKeysPerWord = (words: readonly string[]): AnyInterest[][] => words.map(interestKeysFor);

/** Related interests to offer when a search finds nobody. */
export function nearInterests(query: string, limit = 2): AnyInterest[] {
  const words = searchWords(query);
  const whole = searchKey(words.join(' '));
  const hits = new Set(words.flatMap(hitsOf));
  const relatives = [...hits].flatMap<AnyInterest>((key) =>
    isParent(key) ? INTEREST_SUBS[key] : [INTEREST_PARENT[key], ...INTEREST_SUBS[INTEREST_PARENT[key]]],
  );
  const near = [...relatives, ...ALWAYS_NEAR].filter(
    (key) => !hits.has(key) && !termsOf(key).includes(whole),
  );
  return [...new Set(near)].slice(0, limit);
}
